import type {IconComponent, IconProps} from 'App/components/icons/glyph';
import type {ScreenOptions} from 'App/navigation/screen';
import {NavBarStyles} from 'App/theme/NavBarStyles';
import {getTheme} from 'App/theme/theme';
import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';
import {Platform, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';
import {HeaderButton, type HeaderButtonProps} from './HeaderButton';
import {HeaderButtons, type HeaderButtonsProps} from './HeaderButtons';
import {HeaderTitleComponent} from './HeaderTitleComponent';

export type HeaderAction = {
  onPress?: () => void;
  Icon?: IconComponent;
  label?: string;
  iconParams?: IconProps & {darkColor?: string};
};

/** Route params with which a screen can change its header. */
export type HeaderParams = {
  title?: string;
  subtitle?: string;
  subtitleStyle?: StyleProp<TextStyle>;
  shouldHideSubtitle?: boolean;
  hideNavBar?: boolean;
  hideRightButtons?: boolean;
  hideLeftButtons?: boolean;
  hideBottomBorder?: boolean;
  animationTypeForReplace?: NativeStackNavigationOptions['animationTypeForReplace'];
  /** Buttons on the right. */
  data?: HeaderAction[];
  onPressShare?: () => void;
  /**
   * The left button calls `onPressLeftButton`, `backAction` or `onBack`: the first that is defined.
   */
  onPressLeftButton?: () => void;
  backAction?: () => void;
  onBack?: () => void;
  headerLeftText?: string;
  headerLeftIcon?: IconComponent;
  headerLeftCheckbox?: boolean;
  checkboxParams?: {isChecked?: boolean; title?: string};
  disabled?: boolean;
  handlePressTitle?: () => void;
};

type NavBarSettings = {
  title?: string;
  /**
   * Title of the page in browsers, for screens whose header has no title or the same title as
   * another screen.
   */
  pageName?: string;
  /** The right side shows the buttons from the param `data` instead of the share button. */
  isCustom?: boolean;
  shouldHideSubtitle?: boolean;
  hideRightButtons?: boolean;
  leftButtonProps?: Partial<HeaderButtonProps>;
  hideLeftButtons?: boolean;
  hideBottomBorder?: boolean;
  modeStyles?: {lightMode?: ViewStyle; darkMode?: ViewStyle};
  isModal?: boolean;
};

/** Margin of the buttons in browsers. On phones, the OS keeps the buttons away from the edges. */
const OFF_THE_EDGE = Platform.select({web: {marginHorizontal: 16}});

const choose = (param: boolean | null | undefined, setting = false) =>
  param === undefined ? setting : !!param;

/** Returns the options of the standard header. The params of a route override `settings`. */
export const NavBar =
  (settings: NavBarSettings = {}): ScreenOptions =>
  ({navigation, route, theme}) => {
    const params = (route.params ?? {}) as HeaderParams;
    const isDarkMode = theme.dark;
    const {background} = getTheme(isDarkMode);
    const {hideNavBar = false, data = []} = params;
    const hasNoBorder = choose(params.hideBottomBorder, settings.hideBottomBorder) || hideNavBar;
    const goBack = () => (params.backAction ?? params.onBack ?? navigation.goBack)();
    const buttons: HeaderButtonsProps = {
      data,
      onPressShare: params.onPressShare,
      isCustom: settings.isCustom,
      style: OFF_THE_EDGE,
    };
    const {backgroundColor = background} =
      settings.modeStyles?.[isDarkMode ? 'darkMode' : 'lightMode'] ?? {};
    return {
      title: params.title || settings.pageName || settings.title,
      headerStyle: {backgroundColor: String(backgroundColor)},
      headerTitle: () => (
        <HeaderTitleComponent
          route={route}
          title={params.title || settings.title}
          subtitle={params.subtitle}
          subtitleStyle={params.subtitleStyle}
          shouldHideSubtitle={choose(params.shouldHideSubtitle, settings.shouldHideSubtitle)}
        />
      ),
      headerRight: choose(params.hideRightButtons, settings.hideRightButtons)
        ? undefined
        : () => <HeaderButtons {...buttons} />,
      headerLeft: choose(params.hideLeftButtons, settings.hideLeftButtons)
        ? // Without this function, React Navigation would show its own back button.
          () => null
        : () => (
            <HeaderButton
              route={route}
              onPress={goBack}
              style={OFF_THE_EDGE}
              {...settings.leftButtonProps}
            />
          ),
      headerTitleAlign: 'center',
      headerShown: !hideNavBar,
      headerShadowVisible: false,
      contentStyle: [
        NavBarStyles.content,
        isDarkMode && NavBarStyles.darkContent,
        hasNoBorder && NavBarStyles.hideBottomBorder,
      ],
      animation: 'default',
      animationTypeForReplace: params.animationTypeForReplace ?? 'push',
      ...(settings.isModal && {presentation: 'modal'}),
    };
  };
