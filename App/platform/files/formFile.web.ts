import type {FormFile} from './formFile';

export const readFormFile = async ({uri, name, type}: FormFile): Promise<Blob> =>
  new File([await (await fetch(uri)).blob()], name, {type});
