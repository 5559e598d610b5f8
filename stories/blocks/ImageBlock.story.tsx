/*
 * Shows the image block with a fixture picture at a fixed square size, centred, with its
 * background left visible.
 */
import {ImageBlock} from 'App/components/blocks/pictures/ImageBlock';
import {Fixtures} from 'App/fixtures/Fixtures';
import type {StoryFile} from '../helpers/story';

export default {title: 'ImageBlock'} satisfies StoryFile;

export const Regular = () => (
  <ImageBlock
    uri={Fixtures.item.img}
    hideBackground={false}
    imageStyle={{width: 279, height: 279}}
    blockStyle={{alignItems: 'center', marginBottom: 22}}
  />
);
