import {Colors} from './Colors';
import type {Theme} from './theme';

/**
 * Background of a card. Cards stand out by a shadow in light mode, and by a lighter grey in dark
 * mode.
 */
export const getCardStyle = ({isDarkMode, card}: Theme) => ({
  borderRadius: 8,
  backgroundColor: card,
  ...(!isDarkMode && {boxShadow: `0 2px 10px ${Colors.black12}`}),
});
