import type {readStart as readNatively} from './fileStart';

export const readStart: typeof readNatively = async (uri, length) => {
  try {
    const blob = await (await fetch(uri)).blob();
    return new Uint8Array(await blob.slice(0, length).arrayBuffer());
  } catch {
    return undefined;
  }
};
