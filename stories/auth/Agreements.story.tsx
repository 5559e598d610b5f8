/*
 * Shows the agreements list on the registration and order screens with different sets of
 * agreements. The stories pass no data themselves: a decorator picks the list by story name and
 * puts it in the store.
 */
import {NewAgreements} from 'App/components/agreements/NewAgreements';
import {Fixtures} from 'App/fixtures/Fixtures';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

const all = Fixtures.getAgreements;
/**
 * Keys must equal the name the decorator receives; a name not listed here gets the full list. The
 * first three agreements go to one story and those from index 3 on to the other.
 */
const LISTS: Record<string, typeof all> = {
  'Without Promo': all.slice(0, 3),
  'Without Agreements': all.slice(3),
};

export default {
  title: 'Agreements',
  decorators: withStore(({name}) => ({user: {agreements: LISTS[name] ?? all}})),
} satisfies StoryFile;

export const Registration = () => <NewAgreements screen="registration" />;
export const Order = () => <NewAgreements screen="order" />;
export const WithoutPromo = () => <NewAgreements screen="order" />;
export const WithoutAgreements = () => <NewAgreements screen="order" />;
