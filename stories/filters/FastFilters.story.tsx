/*
 * Renders quick filter links, first with none chosen and then with one chosen and a clear handler.
 */
import {FastFilters} from 'App/components/filters/bar/FastFilters';
import {iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'FastFilters'} satisfies StoryFile;

/**
 * Ids are array positions starting at 0, so `currentFilterPageId` 2 in Chosen means 'Клякса'.
 */
const data = ['Очаг', 'Топтыш', 'Клякса', 'Ладный дом'].map((name, id) => ({id, name}));

export const Regular = () => <FastFilters data={data} onPress={iosAction('filter page')} />;
export const RegularDark = Regular;
export const Chosen = () => (
  <FastFilters
    data={data}
    currentFilterPageId={2}
    onPress={iosAction('filter page')}
    onClear={iosAction('clear')}
  />
);
