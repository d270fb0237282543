Console.WriteLine("Parlour");
