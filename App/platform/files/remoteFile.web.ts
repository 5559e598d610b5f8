import {fetchFile} from './fetchFile';
import type {openRemoteFile as openOnPhone} from './remoteFile';

/** Saves the file to the browser's downloads. */
export const openRemoteFile: typeof openOnPhone = async file => {
  const content = await (await fetchFile(file)).blob();
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = file.name;
  link.click();
  URL.revokeObjectURL(link.href);
};
