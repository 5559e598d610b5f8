/*
 * Shows the crop frame around a square sample picture on a black background.
 */
import {CropFrame} from 'App/components/ui/files/CropFrame';
import {getPicture} from 'App/fixtures/shop/pictures';
import {Picture} from 'App/platform/pictures/Picture';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'CropFrame', args: storyStyles.backgroundBlack} satisfies StoryFile;

/**
 * The photo is declared as 600 by 600 and the frame as 300 by 300, so the picture is drawn at half
 * its stated size with the same proportions.
 */
const photo = {uri: getPicture('mug'), width: 600, height: 600};
const size = {width: 300, height: 300};

export const Regular = () => (
  <CropFrame photo={photo} size={size}>
    <Picture source={{uri: photo.uri}} style={size} accessibilityLabel="Фото" />
  </CropFrame>
);
