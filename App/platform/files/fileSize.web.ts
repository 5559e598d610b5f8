import type {getFileSize as getNatively} from './fileSize';

export const getFileSize: typeof getNatively = async uri => {
  try {
    return (await (await fetch(uri)).blob()).size;
  } catch {
    return undefined;
  }
};
