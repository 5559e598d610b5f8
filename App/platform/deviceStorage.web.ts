export const deviceStorage = {
  getItem: async (key: string) => localStorage.getItem(key),
  setItem: async (key: string, text: string) => localStorage.setItem(key, text),
  removeItem: async (key: string) => localStorage.removeItem(key),
};
