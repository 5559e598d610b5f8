/** Chrome 109 and its like lack these, the last browsers that older machines can have. Phones' own engine knows them. */
const CHANGES: Record<string, (copy: unknown[], ...args: [number, ...unknown[]]) => unknown> = {
  toReversed: copy => copy.reverse(),
  toSpliced: (copy, ...args) => copy.splice(...(args as [number, number, ...unknown[]])),
  with: (copy, index, value) => copy.splice(index, 1, value),
};

for (const [name, change] of Object.entries(CHANGES)) {
  if (!(name in Array.prototype)) {
    Object.defineProperty(Array.prototype, name, {
      configurable: true,
      writable: true,
      value(this: unknown[], ...args: [number, ...unknown[]]) {
        const copy = [...this];
        change(copy, ...args);
        return copy;
      },
    });
  }
}
