import {FText} from 'App/components/ui/text/FText';
import {useOrientation} from 'App/helpers/hooks/orientation';
import {NavBarStyles} from 'App/theme/NavBarStyles';
import {useTheme} from 'App/theme/theme';
import {type StyleProp, type TextStyle, TouchableOpacity} from 'react-native';
import type {HeaderParams} from './NavBar';

type HeaderTitleProps = {
  route: {name: string; params?: object};
  title?: string;
  subtitle?: string;
  subtitleStyle?: StyleProp<TextStyle>;
  shouldHideSubtitle?: boolean;
};

/** Space for the buttons at both sides, in points. */
const BUTTONS_WIDTH = 112;
/** Space for the buttons if one of them shows a text, or if there are two at one side. */
const WIDE_BUTTONS_WIDTH = 224;

export const HeaderTitleComponent = (props: HeaderTitleProps) => {
  const {route, title, subtitle, subtitleStyle, shouldHideSubtitle} = props;
  const theme = useTheme();
  const {data, headerLeftText, handlePressTitle} = (route.params ?? {}) as HeaderParams;
  const {width} = useOrientation().screen;
  const [button] = data ?? [];
  const hasWideButtons =
    data?.length === 2 || (!!button?.label && !button.Icon) || !!headerLeftText;
  return (
    <TouchableOpacity
      activeOpacity={1}
      onPress={handlePressTitle}
      disabled={!handlePressTitle}
      // Only make this a single accessible element if it can be pressed. Otherwise, screen readers
      // wouldn't recognise the title as a heading, and Android would read the title twice.
      accessible={!!handlePressTitle}
      importantForAccessibility={handlePressTitle ? 'auto' : 'no'}
      accessibilityRole={handlePressTitle && 'button'}
      style={[
        NavBarStyles.textContainer,
        {maxWidth: width - (hasWideButtons ? WIDE_BUTTONS_WIDTH : BUTTONS_WIDTH)},
      ]}
      testID={route.name}
    >
      <FText
        numberOfLines={1}
        accessibilityRole={title ? 'header' : undefined}
        style={[NavBarStyles.title, {color: theme.textStrong}]}
      >
        {title}
      </FText>
      {!shouldHideSubtitle && !!subtitle && (
        <FText
          numberOfLines={1}
          testID="itemsCount"
          style={[NavBarStyles.subtitle, {color: theme.textMuted}, subtitleStyle]}
        >
          {subtitle}
        </FText>
      )}
    </TouchableOpacity>
  );
};
