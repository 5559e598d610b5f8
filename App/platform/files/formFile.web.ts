import type {FormFile} from './formFile';

/** Servers judge a file by its ending, and what a browser's camera took has none. */
const withEnding = (name: string, type: string) =>
  name.includes('.') ? name : `${name}.${type.split('/').at(-1)}`;

export const readFormFile = async ({uri, name, type}: FormFile): Promise<Blob> =>
  new File([await (await fetch(uri)).blob()], withEnding(name, type), {type});
