import type {Comparator} from 'App/components/withComparator';

/** What stands on a card of goods. */
export const cardComparators = {
  addToCard: {
    strict: 'isConnected isDarkMode position testID error disabled',
    deep: 'item itemStatus route',
  },
  calculator: {
    strict: `
      buttonTitle isDarkMode hasButton hasRemoveButton stepperSize subtitle buttonType prefix
      postfix isConnected widthRules position disabled isGift isLoading itemDeliveryDate`,
    deep: 'item buttonStyle widthRulesStyle textStyle itemStatus retailMarkup style route',
  },
  wishButton: {
    strict: 'itemID isInWish isLoggedIn isDarkMode wishID color strokeColor disabled',
    deep: 'style',
  },
} satisfies Record<string, Comparator>;
