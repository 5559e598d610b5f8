/*
 * Simulates two browser tabs with two storage objects that share one record, and checks that their
 * changes are merged field by field.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import {createTabStorage} from './tabStorage';

const toRecord = (slices: Record<string, object>) =>
  JSON.stringify(
    Object.fromEntries(
      Object.entries(slices).map(([name, slice]) => [name, JSON.stringify(slice)]),
    ),
  );

test('a browser tab that saves its state keeps the changes of another tab', async () => {
  const settings = {customColorScheme: null, splashType: 'may'};
  const user = {searchHistory: ['кружка'], listType: 'cards'};
  await AsyncStorage.setItem('state', toRecord({settings, user}));
  // Both tabs read the same record before either writes, so the older one doesn't know about the
  // later changes.
  const [older, newer] = [createTabStorage(), createTabStorage()];
  await older.getItem('state');
  await newer.getItem('state');

  const dark = {...settings, customColorScheme: 'dark'};
  await newer.setItem('state', toRecord({settings: dark, user: {searchHistory: ['чашка']}}));
  // This tab passes the old settings and search history, but has changed only `listType`. The
  // other tab's values must therefore survive.
  await older.setItem('state', toRecord({settings, user: {...user, listType: 'row'}}));
  // A second write from the same tab still carries the outdated values, and they mustn't count as
  // changes now either.
  await older.setItem('state', toRecord({settings, user: {...user, listType: 'row', bonus: 5}}));

  const stored = JSON.parse((await AsyncStorage.getItem('state')) ?? '');
  expect(JSON.parse(stored.settings)).toEqual(dark);
  expect(JSON.parse(stored.user)).toEqual({searchHistory: ['чашка'], listType: 'row', bonus: 5});
});
