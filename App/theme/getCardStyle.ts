import {Colors} from './Colors';

/** The ground of a card: raised on the light page, a lighter grey on the dark one. */
export const getCardStyle = (isDarkMode: boolean) => ({
  borderRadius: 8,
  ...(isDarkMode
    ? {backgroundColor: Colors.darkSurface}
    : {backgroundColor: Colors.white, boxShadow: `0 2px 10px ${Colors.black12}`}),
});
