import {readStories, type Story} from './readStories';
import {storyFiles} from './storyFiles';

/**
 * Loads all story files at once. This is quick, because they import their components only when a
 * story renders.
 */
export const stories = readStories(storyFiles.keys(), storyFiles);

export type Selection = {story: Story; name: string};

/** Id of a variant for URLs: the path of its file and its name, such as `ui/Button/SecondaryM`. */
export const toStoryId = ({story, name}: Selection) => `${story.path}/${name}`;

export const findVariant = (address: string): Selection | undefined => {
  const [, path, name = ''] = /^(.+)\/(\w+)$/.exec(address) ?? [];
  const story = stories.find(other => other.path === path && Object.hasOwn(other.variants, name));
  return story && {story, name};
};
