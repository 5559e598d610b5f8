/*
 * Shows one set of buy-out data both as a block and as a modal. The object is built once at module
 * load, so the stories share the same figures.
 */
import {BuyOutBlock} from 'App/components/profile/BuyOutBlock';
import {BuyOutModal} from 'App/components/profile/BuyOutModal';
import {toBuyOut} from 'App/fixtures/responses/profilePage';
import type {StoryFile} from '../helpers/story';

export default {title: 'BuyOutBlock'} satisfies StoryFile;

const buyOut = toBuyOut(44);

export const NotEnough = () => <BuyOutBlock buyOut={buyOut} />;
export const NotEnoughDark = NotEnough;
export const Explained = () => <BuyOutModal buyOut={buyOut} />;
export const ExplainedDark = Explained;
