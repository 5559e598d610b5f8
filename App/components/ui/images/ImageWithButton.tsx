import {Button, type ButtonProps, type ButtonType} from 'App/components/ui/buttons/Button';
import {Centred} from 'App/components/ui/layout/Centred';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import type {GradientSettings} from 'App/helpers/colors/gradients';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {PictureSource} from 'App/platform/pictures/Picture';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {ComponentProps, ReactNode} from 'react';
import {
  type ImageStyle,
  type StyleProp,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {CustomSvgUri} from './CustomSvgUri';
import {ImageWithErrorHandler} from './ImageWithErrorHandler';

export type ImageWithButtonProps = {
  /** URL or bundled picture. */
  imageUri?: string | PictureSource;
  imageStyle?: StyleProp<ImageStyle>;
  imageParams?: ComponentProps<typeof ImageWithErrorHandler>;
  /** URL of an SVG. Used if there is no `imageUri`. */
  svgUri?: string;
  svgParams?: ComponentProps<typeof CustomSvgUri>;
  /**
   * Used if there is no picture. Passed as an element, so that the startup code doesn't include the
   * animation player.
   */
  animation?: ReactNode;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  descriptionDarkModeStyle?: StyleProp<TextStyle>;

  buttonTitle?: string;
  onPress?: () => void;
  buttonType?: ButtonType;
  buttonStyle?: StyleProp<ViewStyle>;
  secondButtonTitle?: string;
  onSecondPress?: () => void;
  /** Shows two actions as buttons instead of a bar with text links. */
  isButtons?: boolean;
  secondButtonType?: ButtonType;
  secondButtonStyle?: StyleProp<ViewStyle>;
  secondButtonDarkStyle?: StyleProp<ViewStyle>;
  /** Text style of the second button. */
  buttonTextStyle?: StyleProp<TextStyle>;
  buttonsContainerStyle?: StyleProp<ViewStyle>;
  buttonLinearParams?: GradientSettings;

  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** Style of the scrolling page around the block. */
  backgroundStyle?: StyleProp<ViewStyle>;
  /** Content below the block. Scrolls together with the block. */
  children?: ReactNode;
  /** Despite its name, also applied in light mode: to the block, its content and its buttons. */
  darkStyle?: StyleProp<ViewStyle>;
  isDarkMode?: boolean;
  testID?: string;
};

const Illustration = ({imageUri, imageStyle, svgUri, ...props}: ImageWithButtonProps) => {
  if (imageUri) {
    return (
      <ImageWithErrorHandler
        source={typeof imageUri === 'string' ? {uri: imageUri} : imageUri}
        style={imageStyle}
        resizeMode="contain"
        withoutStub
        {...props.imageParams}
      />
    );
  }
  if (svgUri) {
    return <CustomSvgUri uri={svgUri} {...props.svgParams} />;
  }
  return props.animation;
};

type TextButtonProps = {
  title?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

const TextButton = ({title = '', onPress, style, testID}: TextButtonProps) => {
  const styles = useStyles();
  return (
    <TouchableOpacity
      onPress={onPress}
      style={[styles.cell, style]}
      accessibilityRole="button"
      accessibilityLabel={title}
    >
      <FText style={styles.textButton} testID={testID}>
        {title}
      </FText>
    </TouchableOpacity>
  );
};

const Actions = (props: ImageWithButtonProps) => {
  const {buttonTitle, secondButtonTitle, isDarkMode, buttonStyle} = props;
  const styles = useStyles(isDarkMode);
  const shared: ButtonProps = {isDarkMode, buttonLinearParams: props.buttonLinearParams};

  if (!secondButtonTitle) {
    return (
      !!buttonTitle && (
        <Button
          {...shared}
          type={props.buttonType}
          title={buttonTitle}
          onPress={props.onPress}
          style={buttonStyle}
        />
      )
    );
  }
  if (!props.isButtons) {
    return (
      <View style={styles.bar}>
        <TextButton title={buttonTitle} onPress={props.onPress} style={styles.divided} />
        <TextButton
          title={secondButtonTitle}
          onPress={props.onSecondPress}
          testID="deleteQuestionButton"
        />
      </View>
    );
  }
  return (
    <View style={[styles.buttons, props.buttonsContainerStyle, props.darkStyle]}>
      {!!buttonTitle && (
        <Button
          {...shared}
          type={props.buttonType ?? 'secondaryS'}
          title={buttonTitle}
          onPress={props.onPress}
          style={buttonStyle ?? styles.button}
          testID="firstButton"
        />
      )}
      <Button
        {...shared}
        type={props.secondButtonType}
        title={secondButtonTitle}
        onPress={props.onSecondPress}
        style={[
          buttonStyle ?? styles.button,
          !!buttonTitle && styles.second,
          props.secondButtonStyle,
        ]}
        darkButtonStyle={props.secondButtonDarkStyle}
        textStyle={props.buttonTextStyle}
        testID="secondButton"
      />
    </View>
  );
};

/** Message with a picture, title, description and actions. It scrolls if it doesn't fit. */
export const ImageWithButton = (props: ImageWithButtonProps) => {
  const {title, description, darkStyle} = props;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  const styles = useStyles(isDarkMode);
  return (
    <Centred style={props.backgroundStyle}>
      <View
        style={[styles.block, ApplicationStyles.layoutMargin, props.style, darkStyle]}
        testID={props.testID}
      >
        <View style={[styles.content, props.contentStyle, darkStyle]}>
          <Illustration {...props} />
          {!!title && (
            <FText style={[styles.title, props.titleStyle]} accessibilityRole="header">
              {title}
            </FText>
          )}
          {!!description && (
            <FText
              style={[
                styles.description,
                props.descriptionStyle,
                isDarkMode && props.descriptionDarkModeStyle,
              ]}
            >
              {description}
            </FText>
          )}
        </View>
        <Actions {...props} isDarkMode={isDarkMode} />
      </View>
      {props.children}
    </Centred>
  );
};

const BAR_HEIGHT = deviceConfig.hasNotchIos ? 82 : 64;

const useStyles = themed(theme => ({
  block: {alignItems: 'center', justifyContent: 'center', backgroundColor: theme.background},
  content: {alignItems: 'center'},
  title: {...Fonts.type.bold20, color: theme.text, textAlign: 'center', marginBottom: 10},
  description: {...Fonts.type.base16, color: theme.text, textAlign: 'center'},
  buttons: {
    height: BAR_HEIGHT,
    paddingTop: 24,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    ...(theme.isDarkMode && {borderTopWidth: 1, borderTopColor: theme.barBorder}),
  },
  button: {width: 136},
  second: {marginLeft: 16},
  bar: {
    height: BAR_HEIGHT,
    width: '100%',
    flexDirection: 'row',
    borderTopWidth: 1,
    borderTopColor: theme.barBorder,
  },
  cell: {width: '50%', alignItems: 'center', justifyContent: 'center'},
  divided: {borderRightWidth: 1, borderRightColor: theme.barBorder},
  textButton: {...Fonts.type.bold16, color: theme.accent, textAlign: 'center'},
}));
