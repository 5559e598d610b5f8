/*
 * Shows PaymentGatewayModal with three banks and with the whole sample list.
 */
import {PaymentGatewayModal} from 'App/components/payment/PaymentGatewayModal';
import {sampleBanks} from 'App/fixtures/shop/bank';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'PaymentGatewayModal', args: storyStyles.flex} satisfies StoryFile;

/**
 * Adding 10 to the index gives each bank its own link: index 0 ends in 10, index 3 in 13.
 */
const banks = sampleBanks.map((bank, index) => ({
  ...bank,
  link: `bank1000000001${index + 10}://qr/AS10?type=02&sum=42300&cur=RUB`,
}));

export const WithoutSearch = () => <PaymentGatewayModal banks={banks.slice(0, 3)} />;
export const WithSearch = () => <PaymentGatewayModal banks={banks} />;
