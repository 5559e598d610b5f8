export const nextRunStorage = {
  getItem: async (key: string) => sessionStorage.getItem(key),
  setItem: async (key: string, text: string) => sessionStorage.setItem(key, text),
  removeItem: async (key: string) => sessionStorage.removeItem(key),
};
