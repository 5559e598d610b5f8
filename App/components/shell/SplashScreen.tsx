import {LottieView} from 'App/components/ui/images/LottieView';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {TimeDelay} from 'App/config/TimeDelay';
import {lookUp} from 'App/helpers/collections';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {CssView} from 'App/platform/CssView';
import {stuffActions} from 'App/store/stuff';
import {Animations} from 'App/theme/Animations';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import type LottiePlayer from 'lottie-react-native';
import {useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

export type SplashScreenProps = {onAnimationFinish: (isShown: false) => void};

const FADE_MS = TimeDelay.delay500;

const VpnHint = () => (
  <View style={styles.vpn}>
    <View style={styles.vpnSign}>
      <FText style={styles.vpnSignText}>VPN</FText>
    </View>
    <View>
      <FText style={styles.vpnTitle}>Убедитесь, что VPN отключен</FText>
      <FText style={styles.vpnText}>Так приложение работает лучше</FText>
    </View>
  </View>
);

/** Covers the app while it starts. The app and the animation don't wait for each other. */
export const SplashScreen = ({onAnimationFinish}: SplashScreenProps) => {
  const dispatch = useAppDispatch();
  const {splashType, showSplashVpn} = useAppSelector(({settings}) => settings);
  const player = useRef<LottiePlayer>(null);
  /** Number of loaded animations. Another one loads if `splashType` switches the animation. */
  const [loadCount, setLoadCount] = useState(0);
  const [hasEnded, setHasEnded] = useState(false);

  useEffect(() => {
    // If no animation loads, end the splash after 4 seconds.
    if (loadCount === 0) {
      const timer = setTimeout(() => setHasEnded(true), TimeDelay.delay4000);
      return () => clearTimeout(timer);
    }
    // The animation starts when it has faded in, and then has 4 seconds.
    const start = setTimeout(() => player.current?.play(), FADE_MS);
    const end = setTimeout(() => setHasEnded(true), FADE_MS + TimeDelay.delay4000);
    return () => {
      clearTimeout(start);
      clearTimeout(end);
    };
  }, [loadCount]);

  useEffect(() => {
    if (!hasEnded) {
      return;
    }
    // `true` means that the splash has ended.
    dispatch(stuffActions.splashLoading(true));
    const timer = setTimeout(() => onAnimationFinish(false), FADE_MS);
    return () => clearTimeout(timer);
  }, [hasEnded, dispatch, onAnimationFinish]);

  const seasonal = lookUp(Animations, splashType);
  return (
    <CssView style={[styles.layer, hasEnded && styles.clear]}>
      <CssView style={[styles.content, loadCount === 0 && styles.clear]}>
        <LottieView
          // Only another animation needs another player. The standard one must not start again if
          // the manifest has no type.
          key={seasonal && splashType}
          source={seasonal ?? Animations.splash}
          setRef={player}
          loop={false}
          resizeMode={seasonal ? 'cover' : 'contain'}
          style={!seasonal && styles.standard}
          onAnimationLoaded={() => setLoadCount(loadCount + 1)}
          onAnimationFinish={() => setHasEnded(true)}
        />
      </CssView>
      {showSplashVpn && <VpnHint />}
    </CssView>
  );
};

const FADING = {
  opacity: 1,
  transitionProperty: 'opacity',
  transitionDuration: `${FADE_MS}ms`,
} as const;

const styles = StyleSheet.create({
  layer: {...StyleSheet.absoluteFill, ...FADING, zIndex: 1, backgroundColor: Colors.grey87},
  content: {...FADING, flex: 1, alignItems: 'center', justifyContent: 'center'},
  clear: {opacity: 0},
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
