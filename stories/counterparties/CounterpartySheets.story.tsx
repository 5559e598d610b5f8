/*
 * Renders the sheets for adding, deleting and selecting a counterparty. They share one store whose
 * active entry is the first choice; only the delete sheet is also handed a counterparty as a prop.
 */
import {CounterpartiesAddModal} from 'App/components/counterparties/CounterpartiesAddModal';
import {CounterpartiesDeleteModal} from 'App/components/counterparties/CounterpartiesDeleteModal';
import {CounterpartySelectModal} from 'App/components/counterparties/CounterpartySelectModal';
import {choices, counterparties} from '../helpers/counterpartySamples';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'CounterpartySheets',
  decorators: withStore({
    user: {
      activeCounterparty: choices[0],
      allCounterpartiesList: {items: choices, canAdd: true},
    },
  }),
} satisfies StoryFile;

/**
 * The fallback `{id: 1}` is used only when the samples are empty, so Delete still has an object to
 * pass.
 */
const [first = {id: 1}] = counterparties;

export const Add = () => <CounterpartiesAddModal withoutAutofocus />;
export const AddDark = Add;
export const Delete = () => <CounterpartiesDeleteModal counterparty={first} />;
export const DeleteDark = Delete;
export const Select = () => <CounterpartySelectModal />;
export const SelectDark = Select;
