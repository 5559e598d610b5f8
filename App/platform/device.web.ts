// A browser tells little about the device, and a library that guesses the rest from the browser's name
// tries hundreds of patterns at every start.
export const brand = null;
export const deviceName = null;
export const manufacturer = null;
export const modelId = null;
export const modelName = null;
export const osVersion = null;
export const totalMemory = null;
export const isDevice = true;
/** The window tells more about the screen. */
export const deviceType = null;
export const osName = navigator.platform;
