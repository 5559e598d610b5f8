import {ImageBlock} from 'App/components/blocks/ImageBlock';
import type {StoryFile} from '../helpers/story';

export default {title: 'ImageBlock'} satisfies StoryFile;

export const Regular = () => (
  <ImageBlock
    hideBackground={false}
    uri="/sample/orderDone.png"
    imageStyle={{width: 279, height: 279}}
    blockStyle={{alignItems: 'center', marginBottom: 22}}
  />
);
