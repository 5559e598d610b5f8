// Phones follow links by themselves.
export {};
