/*
 * Draws a countdown over a banner and tells the owner when the offer has ended. A hook keeps the
 * current time in state and derives the remaining time from it on each render, so a tick only has
 * to store a new time. The same result decides whether the ticking goes on, whether `hideImage` is
 * called and what the cells show.
 */
import {FText} from 'App/components/ui/text/FText';
import {GradientText} from 'App/components/ui/text/GradientText';
import {TimeDelay} from 'App/config/TimeDelay';
import {getDateDiff} from 'App/helpers/dates/timestamps';
import {useIsScreenFocused} from 'App/helpers/hooks/useIsScreenFocused';
import {Fonts} from 'App/theme/Fonts';
import {Fragment, useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, type TextStyle, View} from 'react-native';

type BannerTimerProps = {
  title: string;
  /** End of the offer. */
  date: string;
  /**
   * Colour of all texts. `gradient`, which is also the default, isn't a colour but selects
   * `GradientText`.
   */
  color?: string;
  /** Called when the offer has ended. */
  hideImage: () => void;
  /** Replaces the current date. */
  testDate?: string;
};

/**
 * Keys of the `getDateDiff` result with their captions, in display order. `as const` keeps the
 * keys literal, so that `left[unit]` type-checks.
 */
const UNITS = [
  ['days', 'Дней'],
  ['hours', 'Часов'],
  ['minutes', 'Минут'],
  ['seconds', 'Секунд'],
] as const;

const useTimeLeft = ({date, testDate}: BannerTimerProps) => {
  const isFocused = useIsScreenFocused();
  const [now, setNow] = useState(Date.now);
  const left = getDateDiff(testDate ?? new Date(now), date);
  const {isExpired} = left;
  // Ticks only while the screen is focused and the offer runs. Losing focus or expiring clears the
  // interval.
  useEffect(() => {
    if (isFocused && !isExpired) {
      // Reads the clock instead of subtracting a second, so late ticks don't add up to an error.
      const timer = setInterval(() => setNow(Date.now()), TimeDelay.delay1000);
      return () => clearInterval(timer);
    }
  }, [isFocused, isExpired]);
  return left;
};

/** Countdown to the end of an offer, over its banner. */
export const BannerTimer = (props: BannerTimerProps) => {
  const {title, color = 'gradient', hideImage} = props;
  const left = useTimeLeft(props);
  const {isExpired} = left;

  // The effect event calls the latest `hideImage` without depending on it. Otherwise a callback
  // recreated by the parent would run the effect again after the end.
  const end = useEffectEvent(() => hideImage());
  useEffect(() => {
    if (isExpired) {
      end();
    }
  }, [isExpired]);

  const renderText = (text: string, style: TextStyle) =>
    color === 'gradient' ? (
      <GradientText style={style}>{text}</GradientText>
    ) : (
      <FText style={[style, {color}]}>{text}</FText>
    );
  // Render nothing if the date is invalid.
  return left.days === undefined ? null : (
    <View style={styles.timer}>
      {renderText(title, styles.title)}
      <View style={styles.cells}>
        {UNITS.map(([unit, caption], index) => (
          <Fragment key={unit}>
            {index > 0 && <View style={styles.colon}>{renderText(':', Fonts.type.bold32)}</View>}
            <View style={styles.cell}>
              {renderText(left[unit] ?? '', Fonts.type.bold32)}
              {renderText(caption, Fonts.type.bold14)}
            </View>
          </Fragment>
        ))}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  timer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    pointerEvents: 'none',
  },
  title: {...Fonts.type.bold24, textAlign: 'center'},
  cells: {flexDirection: 'row'},
  cell: {alignItems: 'center'},
  colon: {marginHorizontal: 4},
});
