/*
 * Renders the counterparty block without props. The store supplies the full list and the active
 * entry, which is the third of that same list.
 */
import {CounterpartyBlock} from 'App/components/counterparties/CounterpartyBlock';
import {choices} from '../helpers/counterpartySamples';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'CounterpartyBlock',
  decorators: withStore({
    user: {activeCounterparty: choices[2], allCounterpartiesList: {items: choices}},
  }),
} satisfies StoryFile;

export const Regular = () => <CounterpartyBlock />;
export const RegularDark = Regular;
