/*
 * Renders RefundNavigateInput without props, with the counterparties supplied by a mock store.
 */
import type {RefundCounterparty} from 'App/api/records/refund';
import {RefundNavigateInput} from 'App/components/refunds/RefundNavigateInput';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'RefundNavigateInput', args: storyStyles.paddingSmall} satisfies StoryFile;

const person: RefundCounterparty = {name: 'ФИЗ 2 - individual'};
const company: RefundCounterparty = {name: 'ЮР 1 - type 2'};

/**
 * The first entry doubles as the active counterparty, so the list should not be empty. Both
 * stories have person active and differ in whether company is there as a second choice.
 */
const show = (data: RefundCounterparty[]) => () => (
  <MockStore state={{order: {activeCounterparty: data[0], refundPages: {counterparties: {data}}}}}>
    <RefundNavigateInput />
  </MockStore>
);

export const RefundNavigateInputRegular = show([person, company]);
export const RefundNavigateInputOneCounterparty = show([person]);
