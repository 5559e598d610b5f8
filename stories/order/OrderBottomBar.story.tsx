/*
 * Shows the order's bottom bar for one post-payment id, under two names.
 */
import {BottomBar} from 'App/screens/order/steps/BottomBar';
import type {StoryFile} from '../helpers/story';

export default {title: 'OrderBottomBar'} satisfies StoryFile;

export const PostPayment = () => <BottomBar postPaymentId={27} />;
export const PostPaymentDark = PostPayment;
