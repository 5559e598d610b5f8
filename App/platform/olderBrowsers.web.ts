/**
 * Array methods that older browsers lack, such as Chrome 109, the last version for Windows 7 and 8.
 * The JavaScript engine on phones has these methods.
 */
const METHODS: Record<string, (copy: unknown[], ...args: [number, ...unknown[]]) => unknown> = {
  toReversed: copy => copy.reverse(),
  toSpliced: (copy, ...args) => copy.splice(...(args as [number, number, ...unknown[]])),
  with: (copy, index, value) => copy.splice(index, 1, value),
};

for (const [name, change] of Object.entries(METHODS)) {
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
