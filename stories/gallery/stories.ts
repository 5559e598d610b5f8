import {readStories, type Story} from './readStories';
import {storyFiles} from './storyFiles';

/** Story files load quickly, because the components in them are imported only when they render. */
export const stories = readStories(storyFiles.keys(), storyFiles);

export type Selection = {story: Story; name: string};

/** Id of a variant for URLs: the path of its file and its name, such as `Button/SecondaryM`. */
export const toStoryId = ({story, name}: Selection) => `${story.path}/${name}`;

export const findVariant = (address: string): Selection | undefined => {
  const [, path, name = ''] = /^(.+)\/(\w+)$/.exec(address) ?? [];
  const story = stories.find(other => other.path === path && Object.hasOwn(other.variants, name));
  return story && {story, name};
};
