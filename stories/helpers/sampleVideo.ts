import {Image} from 'react-native';

/** An asset id on Android and iOS, a URL in browsers. */
const file: number | string = require('../assets/banner.webm');

export const sampleVideo = typeof file === 'number' ? Image.resolveAssetSource(file).uri : file;
