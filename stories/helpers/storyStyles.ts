/*
 * Holds the named styles that story files use as `args` for the frame around their variants, or
 * directly on views inside a variant. They range from single properties, such as a padding or a
 * background, to frames made for one component. `StyleSheet.create` checks them against the style
 * types and keeps the names for completion. Many stories may share an entry, so changing one can
 * move components in other stories; a new entry is the safer way to adjust a single story.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import {Colors} from 'App/theme/Colors';
import {StyleSheet} from 'react-native';

/**
 * Read once on load, because the styles are created only once. Two entries depend on it:
 * `marginTop` is empty on iOS and 20 elsewhere, and `counter` has a white background on iOS and
 * `black38` elsewhere.
 */
const {isIOS} = deviceConfig;

/** Frames for stories. A story file selects one as its `args`. */
export const storyStyles = StyleSheet.create({
  main: {flex: 1, flexDirection: 'column', justifyContent: 'center'},
  flex: {flex: 1},
  flexZero: {flex: 0},
  negativeFlex: {flex: -1},

  backgroundWhite: {backgroundColor: Colors.white},
  backgroundLightBlue: {backgroundColor: Colors.skyBlue},
  backgroundBlack: {backgroundColor: Colors.grey87},
  colorBlack: {color: Colors.grey87},
  link: {color: Colors.taviBlue},

  paddingHorizontal: {paddingHorizontal: 15},
  paddingSmall: {padding: 10},
  paddingMedium: {padding: 16},
  marginLeft: {marginLeft: 10},
  marginBottom: {marginBottom: 16},
  marginHorizontal: {marginHorizontal: 10},
  marginVertical: {marginVertical: 150},
  marginTop: isIOS ? {} : {marginTop: 20},

  row: {flexDirection: 'row'},
  rowWrap: {flexDirection: 'row', flexWrap: 'wrap', marginTop: 10},
  alignCenter: {flexDirection: 'row', alignItems: 'center'},
  alignItemsCenter: {alignItems: 'center'},
  centerView: {flex: 0, width: 200, height: 200, marginHorizontal: 16},
  cube: {
    width: '100%',
    height: '100%',
    backgroundColor: Colors.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  zeroZIndex: {zIndex: 0},

  rowLeftIcon: {justifyContent: 'center', marginRight: 16},
  reviewDecoration: {marginTop: 50, marginHorizontal: 15},
  inputWithUnderlineDecoration: {marginLeft: 13, marginRight: 19},
  deliveryTypeBlockDecoration: {marginLeft: 17, marginRight: 16},
  phoneInputDecoration: {marginHorizontal: 10, flexGrow: 1},
  newPhoneInputDecoration: {paddingHorizontal: 16},
  cartButtonDecoration: {width: 180},
  buttonDecoration: {width: 150},
  counter: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 20,
    backgroundColor: isIOS ? Colors.white : Colors.black38,
  },
  booleanRowIcon: {width: 20, height: 15},
  swipeRowBlock: {backgroundColor: Colors.black12},
  scrollViewStyle: {marginHorizontal: 10, paddingBottom: 10},
  carouselDecoration: {flex: 1, marginTop: 100},
  organizerContainer: {paddingRight: 0, marginBottom: 20},
  infoCircle: {width: 32, height: 32},
  itemPropertyLabel: {alignItems: 'center', justifyContent: 'center', paddingHorizontal: '30%'},
  videoBanner: {width: 200, height: 200},
  priceWithBonus: {columnGap: 8},
});
