import {readdirSync} from 'node:fs';
import {NavigationContainer} from '@react-navigation/native';
import {act, render, screen} from '@testing-library/react-native';
import {Preview} from './catalogue/Preview';
import {readStories} from './catalogue/readStories';

const files = readdirSync(__dirname, {recursive: true, encoding: 'utf8'}).filter(file =>
  file.endsWith('.story.tsx'),
);

test.each(files)('%s draws all its variants', async file => {
  const [story] = readStories([file], () => require(`./${file}`));
  if (!story) {
    throw new Error('No default export with a title, or the file fails to load');
  }
  for (const name of Object.keys(story.variants)) {
    render(<Preview story={story} name={name} />, {wrapper: NavigationContainer});
    await act(async () => undefined);
    expect([name, screen.queryByTestId('storyError')?.props.children]).toEqual([name, undefined]);
    screen.unmount();
  }
});
