/*
 * Shows how ItemCardPrices looks for a guest, a legal entity and a private person. Each buyer is a
 * piece of store state, and each story pairs a buyer with a set of prices and an optional
 * recommendation flag. The buyer reaches the component through MockStore, not through props.
 */
import {ItemCardPrices} from 'App/components/items/ItemCardPrices';
import {Constants} from 'App/config/Constants';
import type {ComponentProps} from 'react';
import {CenterView} from '../helpers/CenterView';
import {type MockState, MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {
  title: 'ItemCardPrices',
  decorators: variant => <CenterView>{variant()}</CenterView>,
} satisfies StoryFile;

type Prices = ComponentProps<typeof ItemCardPrices>['itemPrices'];

/**
 * Works in three steps: the buyer fixes the store state, the prices fix the props, and the last
 * function is the story that renders. toGuest({price: 18900}) gives a story with the rouble
 * currency, no user, no counterparty and isRecommendation false. The buyer is spread after
 * currency, so a buyer with its own currency would win.
 */
const showTo =
  (buyer: MockState['user']) =>
  (itemPrices: Prices, isRecommendation = false) =>
  () => (
    <MockStore state={{user: {currency: Constants.currencyRUB, ...buyer}}}>
      <ItemCardPrices sid={123456} itemPrices={itemPrices} isRecommendation={isRecommendation} />
    </MockStore>
  );

const toGuest = showTo({user: null, activeCounterparty: null});
/**
 * The legal entity is told apart by activeCounterparty alone; user stays null here.
 */
const toLegalEntity = showTo({user: null, activeCounterparty: {id: 1, type: 'legalEntity'}});
const toPrivatePerson = showTo({user: {id: 1, person_type: 1}, activeCounterparty: null});

export const UnAuthWithoutMaxPrice = toGuest({price: 20000, wholesale: 18900});
export const UnAuthWithMaxPrice = toGuest({price: 20000, wholesale: 18900, maxPrice: 21000});
export const UnAuthOnlyRetail = toGuest({price: 18900});
export const UnAuthRetailWithMaxPrice = toGuest({price: 18900, maxPrice: 21000});
export const UnAuthRecommendation = toGuest({wholesale: 18900}, true);

export const LegalEntityWithoutMaxPrice = toLegalEntity({price: 20000, wholesale: 18900});
export const LegalEntityWithMaxPrice = toLegalEntity({
  price: 20000,
  wholesale: 18900,
  maxPrice: 21000,
});
export const LegalEntityOnlyRetail = toLegalEntity({price: 20000});
export const LegalEntityOnlyRetailWithMaxPrice = toLegalEntity({price: 20000, maxPrice: 21000});
/**
 * Here wholesale is above price, 21000 against 20000, unlike the other legal entity stories that
 * have both.
 */
export const LegalEntityFixedPrice = toLegalEntity({price: 20000, wholesale: 21000});
export const LegalEntityRecommendationWholesale = toLegalEntity({wholesale: 21000}, true);
export const LegalEntityRecommendationRetail = toLegalEntity({price: 21000}, true);
export const LegalEntityRecommendationFixed = LegalEntityRecommendationRetail;

export const PrivatePersonWithoutMaxPrice = toPrivatePerson({price: 28900, wholesale: 20000});
export const PrivatePersonWithMaxPrice = toPrivatePerson({
  price: 28900,
  wholesale: 20000,
  maxPrice: 38000,
});
export const PrivatePersonOnlyRetail = toPrivatePerson({price: 28900});
export const PrivatePersonRetailWithMaxPrice = toPrivatePerson({price: 28900, maxPrice: 38000});
export const PrivatePersonFixedPrice = PrivatePersonWithoutMaxPrice;
export const PrivatePersonRecommendationWithMaxPrice = toPrivatePerson(
  {price: 28900, maxPrice: 38000},
  true,
);
export const PrivatePersonRecommendationFixedPrice = toPrivatePerson({price: 28900}, true);
