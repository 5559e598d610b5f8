import type {Decorator, StoryFile, Variant} from '../helpers/story';

type StoryModule = {default?: StoryFile; [name: string]: unknown};

export type Story = {
  /** Path of the file in `stories`, without its extension. */
  path: string;
  title: string;
  args: StoryFile['args'];
  decorators: Decorator[];
  variants: Record<string, Variant>;
};

const readStory = (key: string, module: StoryModule): Story[] => {
  const {default: file, ...others} = module;
  if (!file) {
    return [];
  }
  const {title, args, decorators = [], excludeStories = []} = file;
  const variants = Object.entries(others).filter(
    (entry): entry is [string, Variant] =>
      typeof entry[1] === 'function' && !excludeStories.includes(entry[0]),
  );
  return [
    {
      path: key.replace(/^\.\/|\.story\.\w+$/g, ''),
      title,
      args,
      decorators: [decorators].flat(),
      variants: Object.fromEntries(variants),
    },
  ];
};

/**
 * Returns all stories, sorted by title. If a file fails to load, only its own stories are missing.
 */
export const readStories = (keys: string[], load: (key: string) => StoryModule): Story[] =>
  keys
    .flatMap(key => {
      try {
        return readStory(key, load(key));
      } catch (error) {
        console.warn(`${key}: ${error}`);
        return [];
      }
    })
    .sort((one, other) => one.title.localeCompare(other.title));

/** `WithQrDark` → "With Qr Dark", `Regular2` → "Regular 2" */
export const toDisplayName = (name: string) => name.replace(/\B([A-Z]|\d+)/g, ' $1');

export const isDarkVariant = (name: string) => name.includes('Dark');

const withoutScheme = (name: string) => name.replace(/DarkMode|Dark|Light|Regular/g, '');

/**
 * Returns the colour schemes in which a variant is worth a screenshot. If there are separate
 * variants for light and dark mode, each gets only its own scheme.
 */
export const getSchemes = (name: string, names: string[]) => {
  if (isDarkVariant(name)) {
    return ['dark'] as const;
  }
  const hasTwin = names.some(
    other => isDarkVariant(other) && withoutScheme(other) === withoutScheme(name),
  );
  return hasTwin ? (['light'] as const) : (['light', 'dark'] as const);
};
