/*
 * Renders the item page's Specifications block inside the item page decorators, first with the
 * plain sample and then with one PDF document.
 */
import {Specifications} from 'App/screens/item/description/Specifications';
import {pageItem, withItemPage} from '../helpers/itemPageSamples';
import type {StoryFile} from '../helpers/story';

export default {title: 'Specifications', decorators: withItemPage} satisfies StoryFile;

const files = [{id: 1, filename: 'in_1.pdf', title: 'Инструкция', url: '/in_1.pdf', size: 2500}];

export const Regular = () => <Specifications item={pageItem} onScrollToStart={() => undefined} />;
export const RegularDark = Regular;
/**
 * The spread makes a copy, so files does not reach the shared pageItem.
 */
export const WithDocuments = () => (
  <Specifications item={{...pageItem, files}} onScrollToStart={() => undefined} />
);
