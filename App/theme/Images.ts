/*
 * Bundles the app's pictures and exports them by name, typed as sources for the `Image` component.
 * The keys of the object become the keys of the exported type, so using a name that doesn't exist
 * fails type checking.
 */
import type {ImageSourcePropType} from 'react-native';

/**
 * Metro resolves each `require` while it builds the bundle, so a path can't be put together at
 * runtime, and a missing file breaks the build. A key can differ from its file name, as
 * `profilePromoCodes` and `emptyPromoCodes.png` do, so search for both before you rename or delete
 * a picture.
 */
const pictures = {
  manWithotBeardFalls: require('App/Images/manWithotBeardFalls.png'),
  emptyLogin: require('App/Images/emptyLogin.png'),
  notConnection: require('App/Images/notConnection.png'),
  update: require('App/Images/update.png'),
  playVideo: require('App/Images/playVideo.png'),
  successReview: require('App/Images/successReview.png'),
  nothingFound: require('App/Images/nothingFound.png'),
  emptyCart: require('App/Images/emptyCart.png'),
  emptyPickup: require('App/Images/emptyPickup.png'),
  emptyProfile: require('App/Images/emptyProfile.png'),
  emptyPromotion: require('App/Images/emptyPromotion.png'),
  profilePromoCodes: require('App/Images/emptyPromoCodes.png'),
  wish: require('App/Images/wish.png'),
  assembling: require('App/Images/assembling.png'),
  bankCards: require('App/Images/bankCards.png'),
  refundSuccess: require('App/Images/refundSuccess.png'),
  minSum: require('App/Images/minSum.png'),
  cartMaxCount: require('App/Images/cartMaxCount.png'),
  notAvailableOrder: require('App/Images/notAvailableOrder.png'),
  templateGift: require('App/Images/templateGift.png'),
  taviCoin: require('App/Images/taviCoin.png'),
  thanks: require('App/Images/thanks.png'),
  reconciliation: require('App/Images/reconciliation.png'),
  sberBusinessRow: require('App/Images/sberBusinessRow.png'),
  brokenImage: require('App/Images/brokenImage.png'),
  categoryErrorImage: require('App/Images/categoryErrorImage.png'),
  errorImage: require('App/Images/errorImage.png'),
};

/** Images that are bundled with the app. The scripts in `design/` generate them. */
export const Images: Record<keyof typeof pictures, ImageSourcePropType> = pictures;
