/*
 * Shows the button in its types and sizes. `States` draws a type four times, regular and disabled
 * in light and in dark mode, and `Captioned` puts a caption above each button. The props of a
 * variant pass through both components to the button.
 */
import {Checkmark} from 'App/components/icons/signs';
import {Button, type ButtonProps} from 'App/components/ui/buttons/Button';
import {Colors} from 'App/theme/Colors';
import {useTheme} from 'App/theme/theme';
import {Text} from 'react-native';
import {iosAction} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'Button', args: storyStyles.alignItemsCenter} satisfies StoryFile;

const onPress = iosAction('Button pressed');

/**
 * `caption` is taken out so that it doesn't reach the button. The rest is spread after the
 * defaults, so a variant can replace the title, as 'Right Icon' does.
 */
const Captioned = ({caption, ...props}: ButtonProps & {caption: string}) => {
  // The caption follows the theme around the story, not the `isDarkMode` of its button, so it
  // stays readable in the dark samples too.
  const color = useTheme().text;
  return (
    <>
      <Text style={[storyStyles.paddingMedium, {color}]}>{caption}</Text>
      <Button title="Действие" onPress={onPress} {...props} />
    </>
  );
};

/**
 * `isDarkMode` comes after the spread, so a variant can't change it. A `disabled` in the props
 * would win in the Regular and Dark samples, which don't set their own.
 */
const States = (props: ButtonProps) => (
  <>
    <Captioned caption="Regular" {...props} isDarkMode={false} />
    <Captioned caption="Disabled" {...props} isDarkMode={false} disabled />
    <Captioned caption="Dark" {...props} isDarkMode />
    <Captioned caption="Disabled Dark" {...props} isDarkMode disabled />
  </>
);

/**
 * `locations` pairs with `colors` by index: the first colour sits at 0, the start, and the second
 * at 1, the end. Keep both arrays the same length.
 */
const buttonLinearParams = {
  angle: 315,
  angleCenter: {x: 0.5, y: 0.5},
  colors: ['#F1D18C', '#DA9C3B'],
  locations: [0, 1],
  useAngle: true,
  style: {borderRadius: 4, height: '100%', position: 'absolute', width: '100%'},
} as const;

export const PrimaryS = () => <States type="primaryS" />;
export const SecondaryS = () => <States type="secondaryS" />;
export const PrimaryM = () => (
  <>
    <States type="primaryM" />
    <Captioned
      caption="Right Icon"
      type="primaryM"
      title="Right Icon"
      shouldShowIcon
      isRightIcon
      Icon={Checkmark}
      iconProps={{size: 24, color: Colors.white}}
      isDarkMode={false}
    />
  </>
);
export const SecondaryM = () => <States type="secondaryM" />;
export const Subtitle = () => <States type="subtitle" subtitle="0 ₽" />;
export const Checked = () => (
  <States type="checked" Icon={Checkmark} iconWidth={16} iconHeight={16} />
);
export const LinearM = () => <States type="linearM" buttonLinearParams={buttonLinearParams} />;
