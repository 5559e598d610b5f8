import {FText} from 'App/components/ui/FText';
import {LottieView} from 'App/components/ui/LottieView';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {Animations} from 'App/theme/Animations';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import type LottiePlayer from 'lottie-react-native';
import {useCallback, useEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import Animated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

export type SplashScreenProps = {onAnimationFinish: (isShown: false) => void};

const FADE = {duration: TimeDelay.delay500};

/** Plays over the app while it starts; neither waits for the other. */
export const SplashScreen = ({onAnimationFinish}: SplashScreenProps) => {
  const dispatch = useAppDispatch();
  const {splashType, showSplashVpn} = useAppSelector(({settings}) => settings);
  const player = useRef<LottiePlayer>(null);
  const timeout = useRef<ReturnType<typeof setTimeout>>(undefined);
  const opacity = useSharedValue(1);
  const contentOpacity = useSharedValue(0);
  const layer = useAnimatedStyle(() => ({opacity: opacity.value}));
  const content = useAnimatedStyle(() => ({opacity: contentOpacity.value}));

  const finish = useCallback(() => {
    clearTimeout(timeout.current);
    dispatch(stuffActions.splashLoading(true));
    opacity.value = withTiming(0, FADE, () => {
      scheduleOnRN(onAnimationFinish, false);
    });
  }, [dispatch, onAnimationFinish, opacity]);

  const finishLater = useCallback(() => {
    clearTimeout(timeout.current);
    timeout.current = setTimeout(finish, TimeDelay.delay4000);
  }, [finish]);

  // An animation that never loads must not cover the app for ever.
  useEffect(() => {
    finishLater();
    return () => clearTimeout(timeout.current);
  }, [finishLater]);

  const start = () => {
    contentOpacity.value = withTiming(1, FADE);
    player.current?.play();
    finishLater();
  };

  const seasonal = Object.hasOwn(Animations, splashType ?? '')
    ? Animations[splashType as keyof typeof Animations]
    : undefined;
  return (
    <Animated.View style={[styles.layer, layer]}>
      <Animated.View style={[styles.content, content]}>
        <LottieView
          key={splashType}
          source={seasonal ?? Animations.splash}
          setRef={player}
          loop={false}
          resizeMode={seasonal ? 'cover' : 'contain'}
          style={!seasonal && styles.standard}
          onAnimationLoaded={start}
          onAnimationFinish={finish}
        />
      </Animated.View>
      {showSplashVpn && (
        <View style={styles.vpn}>
          <View style={styles.vpnSign}>
            <FText style={styles.vpnSignText}>VPN</FText>
          </View>
          <View>
            <FText style={styles.vpnTitle}>Убедитесь, что VPN отключен</FText>
            <FText style={styles.vpnText}>Так приложение работает лучше</FText>
          </View>
        </View>
      )}
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  layer: {...StyleSheet.absoluteFill, zIndex: 1, backgroundColor: Colors.grey87},
  content: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  standard: {height: 250},
  vpn: {
    position: 'absolute',
    top: deviceConfig.hasNotchIos ? 68 : 44,
    alignSelf: 'center',
    width: 288,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 8,
    backgroundColor: Colors.white,
  },
  vpnSign: {
    width: 40,
    height: 36,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.taviBlue,
  },
  vpnSignText: {...Fonts.type.bold14, color: Colors.white},
  vpnTitle: {...Fonts.type.bold12, color: Colors.grey100},
  vpnText: {...Fonts.type.base12, color: Colors.grey54},
});
