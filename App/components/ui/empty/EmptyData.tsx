/*
 * Draws the page for a list or screen without content: a picture or animation, a title, a
 * description and up to two buttons. The prop `type` selects a row of `emptyTypes`, two of the
 * types can take texts from the props, and the resulting row decides the layout. Rows name their
 * actions as strings, and a table here turns each name and the caller's props into a press
 * handler. The navigation handle is read at the moment of a press, not while rendering.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {Button} from 'App/components/ui/buttons/Button';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {LottieView} from 'App/components/ui/images/LottieView';
import {SheetScrollContext} from 'App/components/ui/sheet/SheetScroll';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {getInstance} from 'App/navigation/navigationHandle';
import {openCart} from 'App/navigation/openCart';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {Animations} from 'App/theme/Animations';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {Images} from 'App/theme/Images';
import {themed} from 'App/theme/themed';
import {type ReactNode, useContext, useEffect} from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  TouchableOpacity,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import {type EmptyAction, type EmptyConfig, type EmptyDataType, emptyTypes} from './emptyTypes';

export type EmptyDataProps = {
  type: EmptyDataType;
  /**
   * Passed through `useIsDarkMode` first. The texts and the main button get the result, not this
   * prop.
   */
  isDarkMode?: boolean;
  /**
   * Goes to the picture unchanged and to the main button with a prefix: `orders` gives
   * `button-orders`.
   */
  testID?: string;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  onSubmit?: () => void;
  /**
   * The actions `login` and `signUp` have no fallback, so a row such as `profile` shows neither
   * button unless the caller passes these two handlers.
   */
  handleLoginPress?: () => void;
  handleSignUpPress?: () => void;
  /** `title` and `description` are only used by the type `waitingPayment`. */
  title?: string;
  description?: string;
  /** Name of a promotion that has ended. */
  discounTitle?: string;
  /** Number of an item that wasn't found, for analytics. */
  sid?: number | string;
  /** Shown below the text of the empty cart. */
  footer?: ReactNode;
};

/**
 * Asks for the handle on every call, because it may not be registered yet when this module loads.
 * Without a handle, the press does nothing.
 */
const openCatalogue = () =>
  getInstance()?.popTo('Main', {screen: 'TabSearch', params: {screen: 'Search'}});

/** Returns the press handler for each action. Without a handler, the button is hidden. */
const ACTIONS: Record<EmptyAction, (props: EmptyDataProps) => (() => void) | undefined> = {
  // The outer function runs while rendering and receives the props. The inner one runs on the
  // press.
  back: () => () => getInstance()?.goBack(),
  cart: () => openCart,
  catalogue: () => openCatalogue,
  // Ends on the same screen as `catalogue`, but sends an analytics event for the cart first.
  catalogueFromCart: () => () => {
    IvuAnalytics.pressEmptyCatalogFromCart();
    openCatalogue();
  },
  issueReport: () => () => getInstance()?.navigate('IssueReport'),
  login: ({handleLoginPress}) => handleLoginPress,
  press: ({onPress}) => onPress,
  // The caller's handler replaces the step to the catalogue. The two never run together.
  pressOrCatalogue: ({onPress}) => onPress ?? openCatalogue,
  searchFromCart: () => () => {
    IvuAnalytics.pressEmptySearchFromCart();
    getInstance()?.navigate('TabSearch', {screen: 'SearchContent'});
  },
  signUp: ({handleSignUpPress}) => handleSignUpPress,
  // Returns a function even if `onSubmit` is missing, unlike `press`, so the button stays visible
  // and a press then does nothing.
  submit:
    ({onSubmit}) =>
    () =>
      onSubmit?.(),
};

/**
 * Adds the texts that are known only at run time. The spread copies the row, so the shared table
 * stays unchanged. For `waitingPayment`, both texts come from the props even if they are
 * undefined. For `emptyPromotion`, a missing or empty `discounTitle` keeps the general title of
 * the row.
 */
const getRow = ({type, title, description, discounTitle}: EmptyDataProps): EmptyConfig => {
  // The annotation widens the exact type of the row to `EmptyConfig`. Without it, fields that only
  // some rows have, such as `animation`, couldn't be read here.
  const row: EmptyConfig = emptyTypes[type];
  if (type === 'waitingPayment') {
    return {...row, title, description};
  }
  return type === 'emptyPromotion' && discounTitle
    ? {...row, title: `Акция «${discounTitle}» уже закончилась`}
    : row;
};

/**
 * An animation wins if a row has both. With neither, as for `wish`, the block contains only the
 * texts.
 */
const Picture = ({row, testID}: {row: EmptyConfig; testID?: string}) => {
  if (row.animation) {
    return <LottieView source={Animations[row.animation]} autoPlay loop style={fixed.animation} />;
  }
  // The row's style comes last and overrides single values: `cart` becomes 100 by 74 but keeps the
  // default bottom margin of 24.
  return row.picture ? (
    <ImageWithErrorHandler
      source={Images[row.picture]}
      resizeMode="contain"
      style={[fixed.picture, row.pictureStyle]}
      testID={testID}
    />
  ) : null;
};

/**
 * Puts the links inside the same `Text` as the sentence, so that they wrap with it. It takes all
 * the props of the page because the action of a link may need one of the caller's handlers.
 */
const Description = ({row, ...props}: EmptyDataProps & {row: EmptyConfig}) => {
  const {description, descriptionGap = 30, descriptionStyle, linkStyle} = row;
  const styles = useStyles(props.isDarkMode);
  if (!description) {
    return null;
  }
  // Turns a plain string into a list with one part, so one `map` handles both forms. Links use
  // their title as the key, so titles within one description must differ.
  const parts = typeof description === 'string' ? [description] : description;
  return (
    <Text
      style={[styles.description, {marginBottom: descriptionGap}, descriptionStyle]}
      testID="emptyInfoDescription"
    >
      {parts.map(part =>
        typeof part === 'string' ? (
          part
        ) : (
          <Text
            key={part.title}
            onPress={ACTIONS[part.action](props)}
            style={[styles.link, linkStyle]}
            accessibilityRole="link"
          >
            {part.title}
          </Text>
        ),
      )}
    </Text>
  );
};

const Texts = ({row, ...props}: EmptyDataProps & {row: EmptyConfig}) => {
  const {title, description, button, textButton} = row;
  const styles = useStyles(props.isDarkMode);
  // Undefined if the row has no button or if its action has no handler. Each button is resolved
  // separately: `profile` with only `handleLoginPress` shows the sign-in button without the
  // sign-up one.
  const onPress = button && ACTIONS[button.action](props);
  const onTextPress = textButton && ACTIONS[textButton.action](props);
  // With a description, the title keeps 8 and the description adds its own gap below, 30 by
  // default. Without one, the title itself has to keep the 30 to the button.
  const defaultTitleGap = description ? 8 : 30;
  return (
    <View
      style={[fixed.texts, ApplicationStyles.layoutPadding, row.textsStyle]}
      testID="emptyInfoBlock"
    >
      <FText
        style={[styles.title, {marginBottom: row.titleGap ?? defaultTitleGap}]}
        accessibilityRole="header"
      >
        {title}
      </FText>
      <Description {...props} row={row} />
      {button && onPress && (
        <Button
          title={button.title}
          onPress={onPress}
          isDarkMode={props.isDarkMode}
          buttonStyle={!!row.buttonWidth && {width: row.buttonWidth}}
          testID={props.testID ? `button-${props.testID}` : 'button'}
        />
      )}
      {textButton && onTextPress && (
        <TouchableOpacity
          onPress={onTextPress}
          style={fixed.textButton}
          accessibilityRole="button"
          accessibilityLabel={textButton.title}
        >
          <FText style={styles.textButtonTitle}>{textButton.title}</FText>
        </TouchableOpacity>
      )}
    </View>
  );
};

/** Explains why a list or page is empty, with a button to continue elsewhere. */
export const EmptyData = (props: EmptyDataProps) => {
  const {type, style, sid} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const {height} = useWindowDimensions();
  const styles = useStyles(isDarkMode);
  const row = getRow(props);
  const isCart = type === 'cart';
  // In a window 800 high, the block is at least 680 high, and its content is centred in that
  // space. The cart is left out because it grows to fill the scroll view through `fixed.filling`
  // instead.
  const fillsMostOfWindow = !isCart && !row.fitsContent;
  // Uses the scroll view that the surrounding sheet provides through the context, or the ordinary
  // one if there is none.
  const Scroll = useContext(SheetScrollContext)?.View ?? ScrollView;

  // biome-ignore lint/correctness/useExhaustiveDependencies: logs the event once, on mount
  useEffect(() => {
    if (type === 'nothingFound') {
      // The number becomes a key of the event's data, so 123 is logged under `'123'`.
      const item = String(sid);
      logEvent('item_404', {external: {[item]: ''}, yMetrica: true});
    }
  }, []);

  return (
    // Scrolls if the window is too small. Inside a list, only the list scrolls.
    <Scroll
      alwaysBounceVertical={false}
      style={styles.ground}
      contentContainerStyle={fixed.filling}
      testID="emptyPage"
    >
      <View
        style={[
          styles.block,
          isCart && fixed.filling,
          fillsMostOfWindow && {minHeight: 0.85 * height},
          row.isGrey && styles.greyBlock,
          style,
        ]}
        testID="emptyData"
      >
        <Picture row={row} testID={props.testID} />
        <Texts {...props} isDarkMode={isDarkMode} row={row} />
        {isCart && !!props.footer && <View style={fixed.footer}>{props.footer}</View>}
      </View>
    </Scroll>
  );
};

const useStyles = themed(theme => {
  // Used by both the scroll view and the block, so they have the same background unless
  // `greyBlock`, which comes later in the style list, overrides the block's colour.
  const ground = {backgroundColor: theme.background};
  // `as const` keeps `'center'` a literal type. As a plain `string`, it wouldn't fit `textAlign`.
  const text = {color: theme.text, textAlign: 'center'} as const;
  return {
    ground,
    block: {...ground, alignItems: 'center', justifyContent: 'center', paddingVertical: 35},
    greyBlock: {backgroundColor: theme.isDarkMode ? Colors.grey87 : Colors.grey4},
    title: {...Fonts.type.bold20, ...text},
    description: {...Fonts.type.base16, ...text},
    link: {color: theme.accent},
    textButtonTitle: {...Fonts.type.bold16, color: theme.accent, textAlign: 'center'},
  };
});

/**
 * The width follows from this at a ratio of 1.5: 234 by 156 on a phone and 336 by 224 on a tablet.
 */
const PICTURE_HEIGHT = deviceConfig.isTablet ? 224 : 156;

const fixed = StyleSheet.create({
  filling: {flexGrow: 1},
  picture: {
    height: PICTURE_HEIGHT,
    width: 1.5 * PICTURE_HEIGHT,
    maxWidth: '100%',
    marginBottom: 24,
  },
  animation: {height: deviceConfig.isTablet ? 320 : 250},
  texts: {alignItems: 'center'},
  footer: {alignSelf: 'stretch'},
  textButton: {marginTop: 16},
});
