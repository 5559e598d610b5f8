/*
 * Lists sample attachments of claims in two shapes: files picked on the device, with a name and a
 * local `uri`, and stored files with an id. Stored images have a URL, the others only a size.
 */
import {Constants} from 'App/config/Constants';
import {getPicture} from 'App/fixtures/shop/pictures';

const DOCX = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document';

/**
 * The name comes from the position and the MIME subtype: index 1 with `image/gif` gives `2.gif`.
 * Whatever the type, `uri` is a sample picture.
 */
const toPickedFile = (type: string, size: number, index: number) => ({
  type,
  size,
  name: `${index + 1}.${type.split('/')[1]}`,
  uri: getPicture(index % 2 ? 'mug' : 'teapot'),
});

/** Files as the device returns them after the user has selected them. */
export const CLAIM_DOWNLOADS = [
  toPickedFile('text/rtf', 475, 0),
  toPickedFile('image/gif', 30735, 1),
  toPickedFile('image/heic', 56044, 2),
  toPickedFile('image/png', 23758, 3),
  toPickedFile('image/jpeg', 45658, 4),
  toPickedFile(Constants.mimeXlsx, 21569, 5),
  toPickedFile(DOCX, 154058, 6),
  toPickedFile('image/jpeg', 747893, 7),
];

/** Files that the server has stored with a claim. */
export const CLAIM_FILES = [
  {id: 4029886, type: 'image/jpeg', file_path_url: getPicture('mug')},
  {id: 4029882, type: 'heic', size: 56044},
  {id: 4029880, type: 'image/png', file_path_url: getPicture('teapot')},
  {id: 4029879, type: 'docx', size: 154058},
  {id: 4029878, type: 'xlsx', size: 21569},
];
