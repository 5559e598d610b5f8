import LottieView, {type LottieViewProps} from 'lottie-react-native';
import type {Ref} from 'react';

export type LottiePlayerProps = LottieViewProps & {ref?: Ref<LottieView>};

export const LottiePlayer = (props: LottiePlayerProps) => <LottieView {...props} />;
