/*
 * Shows the free frame around a square sample picture on a black background.
 */
import {FreeFrame} from 'App/components/ui/files/FreeFrame';
import {getPicture} from 'App/fixtures/shop/pictures';
import {Picture} from 'App/platform/pictures/Picture';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'FreeFrame', args: storyStyles.backgroundBlack} satisfies StoryFile;

/**
 * The picture inside is styled with the same size as the frame, 300 by 300, which is half the
 * declared 600 by 600 and keeps its proportions.
 */
const photo = {uri: getPicture('mug'), width: 600, height: 600};
const size = {width: 300, height: 300};

export const Regular = () => (
  <FreeFrame photo={photo} size={size}>
    <Picture source={{uri: photo.uri}} style={size} accessibilityLabel="Фото" />
  </FreeFrame>
);
