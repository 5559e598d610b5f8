import {LottieView} from 'App/components/ui/images/LottieView';
import {changeLoaderColor} from 'App/helpers/colors/colors';
import {Animations} from 'App/theme/Animations';

export type SpinnerProps = {size: 12 | 20 | 48; color?: readonly [ring: string, ground: string]};

const SPINNERS = {
  12: Animations.loaderGreySmall,
  20: Animations.loaderSmallMedium,
  48: Animations.loaderLarge,
};

export const Spinner = ({size, color}: SpinnerProps) => (
  <LottieView
    source={SPINNERS[size]}
    autoPlay
    loop
    style={{width: size, height: size}}
    colorFilters={color && changeLoaderColor(color)}
  />
);
