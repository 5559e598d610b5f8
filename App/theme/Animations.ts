/*
 * Bundles the Lottie animations and exports them by name. The exported type takes its keys from
 * the object itself, so a misspelt name fails type checking.
 */
import {deviceConfig} from 'App/config/deviceConfig';
import type {LottieViewProps} from 'lottie-react-native';

/**
 * Metro resolves each `require` at build time, so the paths must be literal strings. The choice
 * between the autumn files happens at runtime, which means that both are in the bundle on either
 * platform.
 */
const animations = {
  loaderGreySmall: require('App/Animations/LoaderGreySmall.lottie'),
  loaderSmallMedium: require('App/Animations/LoaderSmallMediumx20.lottie'),
  loaderLarge: require('App/Animations/LoaderLargex48.lottie'),
  splash: require('App/Animations/splash.lottie'),
  welcome: require('App/Animations/welcome.lottie'),
  emptyComparison: require('App/Animations/emptyComparison.lottie'),
  swipe360: require('App/Animations/swipe360.lottie'),
  autumn: deviceConfig.isIOS
    ? require('App/Animations/autumn_ios.lottie')
    : require('App/Animations/autumn_android.lottie'),
  winter: require('App/Animations/winter.lottie'),
  february: require('App/Animations/february.lottie'),
  march: require('App/Animations/march.lottie'),
  may: require('App/Animations/may.lottie'),
  june: require('App/Animations/june.lottie'),
};

/** Vector animations of the app. The scripts in `design/` generate them. */
export const Animations: Record<keyof typeof animations, LottieViewProps['source']> = animations;
