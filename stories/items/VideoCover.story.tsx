/*
 * Shows VideoCover with a sample video address, a fixture picture as poster and a noop stop
 * handler.
 */
import {VideoCover} from 'App/components/items/gallery/VideoCover';
import {Fixtures} from 'App/fixtures/Fixtures';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'VideoCover'} satisfies StoryFile;

export const Regular = () => (
  <VideoCover
    videoCoverUrl="https://example.com/video/4535666.mp4"
    poster={Fixtures.item.img}
    onStop={noop}
  />
);
