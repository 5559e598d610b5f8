import {Image} from 'react-native';

/** A number on phones; in a browser the address itself. */
const file: number | string = require('../assets/banner.webm');

/** A small video that comes with the catalogue. */
export const sampleVideo = typeof file === 'number' ? Image.resolveAssetSource(file).uri : file;
