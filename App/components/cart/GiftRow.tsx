import type {Gift} from 'App/api/records/cart';
import {FText} from 'App/components/ui/text/FText';
import type {TemplateGift} from 'App/store/cart/state';

/** What stands below the name of a gift in the cart. */
export const GiftRow = (_props: {item: Gift | TemplateGift}) => <FText>Ваш подарок</FText>;
