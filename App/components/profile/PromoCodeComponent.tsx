/*
 * Shows a promo code as a card with title, validity text, conditions and a button that copies the
 * code. `Conditions` measures its rendered HTML and cuts long text until the user expands it.
 * `CopyButton` confirms a copy by changing its look for a moment. Each keeps its own state, so
 * expanding the text doesn't affect the button, and `PromoCodeComponent` only distributes the
 * data.
 */
import type {PromoCode} from 'App/api/records/promotion';
import {Copy} from 'App/components/icons/actions';
import {Checkmark} from 'App/components/icons/signs';
import {Button} from 'App/components/ui/buttons/Button';
import {HtmlView} from 'App/components/ui/html/HtmlView';
import {Gradient} from 'App/components/ui/images/Gradient';
import {FText} from 'App/components/ui/text/FText';
import {TimeDelay} from 'App/config/TimeDelay';
import {lighten} from 'App/helpers/colors/colors';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {copyText} from 'App/platform/clipboard';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {getCardStyle} from 'App/theme/getCardStyle';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';

/**
 * Kept outside the component, so each render passes the same object. The absolute fill stretches
 * the gradient over the whole button.
 */
const GOLD = {
  useAngle: true,
  angle: 315,
  colors: ['#F1D18C', '#DA9C3B'],
  style: StyleSheet.absoluteFill,
};

/** Length of the longest code that fits on a narrow phone. Longer codes get a smaller font. */
const MAX_LARGE_LENGTH = 14;

/**
 * A code of 14 characters still gets the large font; one of 15 gets the small one.
 */
const CopyButton = ({code}: {code: string}) => {
  const styles = useStyles();
  /** Number of copies instead of a boolean, so that another press restarts the timer. */
  const [copies, setCopies] = useState(0);
  // The button is gold until the code is copied, and white text is unreadable on gold.
  const color = copies ? Colors.white : Colors.grey87;
  useEffect(() => {
    // Zero is both the initial state and the state after the timer, and neither needs a timer.
    if (copies) {
      const timer = setTimeout(() => setCopies(0), TimeDelay.delay400);
      // Runs before the next effect and on unmount. A second copy within the delay cancels the
      // first timer, so the confirmation lasts a full delay from the latest copy.
      return () => clearTimeout(timer);
    }
  }, [copies]);
  const copy = async () => {
    // The confirmation appears only after copying has reported success. Otherwise the button stays
    // as it was.
    if (await copyText(code)) {
      // The updater form counts correctly even if several copies finish before the next render.
      setCopies(count => count + 1);
    }
  };
  return (
    <Button
      type={copies ? 'primaryM' : 'linearM'}
      title={code}
      onPress={copy}
      buttonStyle={copies > 0 && styles.copied}
      buttonLinearParams={GOLD}
      textStyle={[code.length > MAX_LARGE_LENGTH ? styles.longCode : styles.code, {color}]}
      Icon={copies ? Checkmark : Copy}
      iconProps={{isBig: true, size: 24, color}}
      isRightIcon
      accessibilityLabel={copies ? 'Скопировано' : `Скопировать промокод ${code}`}
      testID="copyButton"
    />
  );
};

/** Visible height of long conditions until the user expands them. */
const CUT_HEIGHT = 96;

/**
 * The measurement has to come from the HTML inside the wrapper. The cut wrapper is itself 96 high,
 * and since 96 isn't above `CUT_HEIGHT`, measuring it would end the cut again.
 */
const Conditions = ({html}: {html: PromoCode['description']}) => {
  const styles = useStyles();
  const [isExpanded, setIsExpanded] = useState(false);
  // Starts at 0, so the text is first laid out without a cut and can report its full height.
  const [height, setHeight] = useState(0);
  // Stays true after expanding, which keeps the toggle on screen for collapsing the text again. A
  // height of exactly 96 isn't long.
  const isLong = height > CUT_HEIGHT;
  const isCut = isLong && !isExpanded;
  // The fade appends '00' to this value to get its transparent end, so the card's background must
  // be a six-digit hex colour: '#FFFFFF' becomes '#FFFFFF00'.
  const background = styles.card.backgroundColor;
  return (
    <>
      <View style={[isCut && styles.cut, !isLong && styles.whole]}>
        <HtmlView
          inView
          text={html}
          fontSize={14}
          containerStyle={styles.conditions}
          darkContainerStyle={styles.conditions}
          onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}
        />
        {isCut && (
          // Fade the last line out, because the cut may run through it.
          <Gradient colors={[`${background}00`, background]} style={styles.fade} />
        )}
      </View>
      {isLong && (
        <TouchableOpacity
          style={styles.toggle}
          onPress={() => setIsExpanded(!isExpanded)}
          accessibilityRole="button"
        >
          <FText style={styles.toggleText}>{isExpanded ? 'Скрыть' : 'Подробнее'}</FText>
        </TouchableOpacity>
      )}
    </>
  );
};

export const PromoCodeComponent = ({item, testID}: {item: PromoCode; testID?: string}) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  // The fallback keeps the destructuring from throwing if there is no date info. The line is then
  // left out, because `text` is undefined.
  const {text, color} = item.dateInfo ?? {};
  return (
    <View style={styles.card} testID={testID}>
      <FText style={styles.title} accessibilityRole="header">
        {item.title}
      </FText>
      {!!text && (
        <FText style={[styles.date, !!color && {color: isDarkMode ? lighten(color) : color}]}>
          {text}
        </FText>
      )}
      <Conditions html={item.description} />
      <CopyButton code={item.code} />
    </View>
  );
};

/**
 * `fade` lies over the bottom 32 of the 96 visible points and lets touches through to the text.
 * `conditions` is passed for both themes and is transparent, so the card shows behind the HTML.
 */
const useStyles = themed(theme => ({
  card: {
    ...getCardStyle(theme),
    marginHorizontal: LAYOUT_INDENT,
    marginBottom: 16,
    padding: 16,
  },
  title: {...Fonts.type.bold20, color: theme.text},
  date: {...Fonts.type.base14, marginTop: 4, color: theme.text},
  cut: {height: CUT_HEIGHT, overflow: 'hidden'},
  // Adds space below the conditions, because texts without paragraphs have none.
  whole: {marginBottom: 12},
  fade: {position: 'absolute', right: 0, bottom: 0, left: 0, height: 32, pointerEvents: 'none'},
  conditions: {
    marginTop: 8,
    paddingTop: 0,
    paddingHorizontal: 0,
    backgroundColor: Colors.transparent,
  },
  toggle: {minHeight: 44, justifyContent: 'center', alignSelf: 'flex-start'},
  toggleText: {...Fonts.type.bold14, color: theme.accent},
  code: Fonts.type.extraBold20,
  longCode: Fonts.type.bold14,
  copied: {backgroundColor: Colors.teal},
}));
