/*
 * Tests the gallery through its rendered screen, with a small set of fake story files in place of
 * the real ones. The fakes cover a file that doesn't load, a component that throws, a decorator
 * that depends on the variant, and exports that aren't stories. `open` and `press` drive the
 * screen, and the last two tables check the naming and screenshot rules directly.
 */
import {Input} from 'App/components/ui/fields/Input';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {userActions} from 'App/store/user';
import AsyncStorage from '@react-native-async-storage/async-storage';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {action} from '../helpers/action';
import {withStore} from '../helpers/MockStore';
import {getSchemes, toDisplayName} from './readStories';

/**
 * Prints what the stores around it provide, so that a test can read colour scheme and connection
 * from one text, such as "light, true".
 */
const Scheme = () => {
  const mode = useAppSelector(({user}) => user.mode);
  const isConnected = useAppSelector(({stuff}) => stuff.isConnected);
  const dispatch = useAppDispatch();
  return (
    <FText onPress={() => dispatch(userActions.setColorMode('dark'))}>
      {`${mode}, ${isConnected}`}
    </FText>
  );
};

const Icon = () => <FText onPress={action('pressed')}>an icon</FText>;
const Field = () => <Input testID="field" />;
const Failing = () => {
  throw new Error('Without an item');
};

/**
 * Keys have the form that `require.context` gives. The undefined module makes `readStory` throw
 * when it destructures it, which stands for a file that fails to load.
 */
const files: Record<string, object | undefined> = {
  './Blocks/Icon.story.tsx': {
    default: {title: 'IconBlock', excludeStories: ['Helper']},
    // Neither this nor `SAMPLE` may become a variant: this one is a function but excluded by name,
    // and `SAMPLE` isn't a function.
    Helper: () => null,
    SAMPLE: [1],
    Regular: Icon,
  },
  './Broken.story.tsx': undefined,
  './Field.story.tsx': {default: {title: 'Field', decorators: withStore({})}, Regular: Field},
  './Fails.story.tsx': {default: {title: 'Fails'}, Regular: Failing},
  './Scheme.story.tsx': {
    default: {
      title: 'Scheme',
      decorators: withStore(({name}) => ({stuff: {isConnected: name !== 'Without Network'}})),
    },
    Regular: Scheme,
    RegularDark: Scheme,
    WithoutNetwork: Scheme,
  },
};
// `doMock` isn't hoisted like `jest.mock`, so the factory can use `files`. The mock must be
// callable and have `keys`, because `stories.ts` uses it both ways.
jest.doMock('./storyFiles', () => ({
  storyFiles: Object.assign((key: string) => files[key], {keys: () => Object.keys(files)}),
}));
/**
 * Must be a `require` after the mock. An import would be hoisted above it and load the real story
 * files.
 */
const {ComponentGallery} = require('./ComponentGallery') as typeof import('./ComponentGallery');

const open = async () => {
  render(<ComponentGallery />);
  // Lets the read from `AsyncStorage` finish inside `act`, so that a stored selection is on the
  // screen before the test goes on.
  await act(async () => undefined);
};
const press = (text: string) => fireEvent.press(screen.getByText(text));

// Every selection is stored, so without this a test would start with the variant that the previous
// one left.
beforeEach(() => AsyncStorage.clear());

test('the component gallery lists only stories that load, and finds them by title and variant', async () => {
  await open();
  expect(screen.getByText('IconBlock')).toBeTruthy();
  expect(screen.queryByText('Broken')).toBeNull();
  // Each word is searched for separately: "scheme" is in the title, and "withoutnet" is the start
  // of the variant `WithoutNetwork`.
  fireEvent.changeText(screen.getByTestId('catalogueSearch'), 'scheme withoutnet');
  expect(screen.queryByText('IconBlock')).toBeNull();
  expect(screen.getByText('Scheme')).toBeTruthy();
});

test("in the component gallery, dark variants are dark, and a press on a variant can't change its colour scheme", async () => {
  await open();
  press('Scheme');
  // This press dispatches `setColorMode('dark')`, and the text must still say "light" afterwards.
  press('light, true');
  expect(screen.getByText('light, true')).toBeTruthy();
  press('Regular Dark');
  expect(screen.getByText('dark, true')).toBeTruthy();
  press('Without Network');
  // The button is named after the scheme it switches to. That it still offers the dark one shows
  // that the dark variant before didn't switch the gallery itself.
  fireEvent.press(screen.getByLabelText('Тёмная тема'));
  expect(screen.getByText('dark, false')).toBeTruthy();
});

test('in the component gallery, typed text stays when the colour scheme changes', async () => {
  await open();
  press('Field');
  fireEvent.changeText(screen.getByTestId('field'), 'typed');
  fireEvent.press(screen.getByLabelText('Тёмная тема'));
  // The changed label proves that the scheme did switch before the text is checked.
  expect(screen.getByLabelText('Светлая тема')).toBeTruthy();
  expect(screen.getByTestId('field').props.value).toBe('typed');
});

test('the component gallery shows the error if a component fails, and the callbacks that a press calls', async () => {
  // React reports an error that a boundary catches through `console.error`, which would clutter
  // the output.
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  await open();
  press('Fails');
  expect(screen.getByText('Error: Without an item')).toBeTruthy();
  press('IconBlock');
  expect(screen.queryByText('Helper')).toBeNull();
  press('an icon');
  expect(screen.getByText(/^pressed\(/)).toBeTruthy();
});

test('the component gallery reopens with the variant that was shown last', async () => {
  await open();
  press('Scheme');
  press('Without Network');
  // Unmounting drops the React state, so the second `open` can get the selection only from
  // storage.
  screen.unmount();
  await open();
  expect(screen.getByText('light, false')).toBeTruthy();
});

test.each([
  ['WithoutGradient', 'Without Gradient'],
  ['Regular2', 'Regular 2'],
  ['Bullets10Items', 'Bullets 10 Items'],
  ['Dark', 'Dark'],
])(
  'the component gallery splits the name of a variant into words: %s becomes "%s"',
  (name, displayName) => expect(toDisplayName(name)).toBe(displayName),
);

// In the first case, both "Dark" and "Regular" are empty once the scheme words are removed, so
// they count as a pair.
test.each([
  [
    'only in light mode if it is called "Regular" and there is a variant "Dark"',
    ['Dark', 'Regular'],
    'Regular',
    ['light'],
  ],
  [
    'only in light mode if it has its own dark variant',
    ['WithQr', 'WithQrDark'],
    'WithQr',
    ['light'],
  ],
  [
    'in both modes if it has no dark variant of its own',
    ['Regular', 'RegularDark', 'WithQr'],
    'WithQr',
    ['light', 'dark'],
  ],
  ['only in dark mode if its name contains "Dark"', ['DarkLink', 'Link'], 'DarkLink', ['dark']],
])('screenshots show a variant %s', (_case, names, name, schemes) =>
  expect(getSchemes(name, names)).toEqual(schemes),
);
