import {readStories, type Story} from './readStories';
import {storyFiles} from './storyFiles';

/** Reading a story file is quick: what it shows loads when it is drawn. */
export const stories = readStories(storyFiles.keys(), storyFiles);

export type Selection = {story: Story; name: string};

/** A variant has its file's place and its own name as an address: `Button/SecondaryM`. */
export const toStoryId = ({story, name}: Selection) => `${story.path}/${name}`;

export const findVariant = (address: string): Selection | undefined => {
  const [, path, name = ''] = /^(.+)\/(\w+)$/.exec(address) ?? [];
  const story = stories.find(other => other.path === path && Object.hasOwn(other.variants, name));
  return story && {story, name};
};
