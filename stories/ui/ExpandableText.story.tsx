/*
 * Shows a review cut to three lines, with a long and a short text, and a product name that fades
 * out at its end. The reviews share `show`, so just the text differs between them.
 */
import {DescriptionFadeOut} from 'App/components/ui/text/DescriptionFadeOut';
import {ExpandableText} from 'App/components/ui/text/ExpandableText';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {View} from 'react-native';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ExpandableText', args: storyStyles.paddingMedium} satisfies StoryFile;

/**
 * Runs well past three lines and has a web address in the middle, so it covers both cutting and
 * links.
 */
const REVIEW =
  'Плед мягкий и тёплый, после стирки не потерял ни цвет, ни форму. Брала на подарок, в итоге оставила себе и заказала ещё два. Размеры сверяла по таблице https://tavimart.ru/plaids/ — всё совпало, край обработан аккуратно, нитки не торчат.';

const show = (text: string) => () => (
  <ExpandableText numberOfLines={3} isReview>
    {text}
  </ExpandableText>
);

export const Long = show(REVIEW);
export const Short = show('Всё понравилось');

/**
 * This is a component because it reads the dark mode with a hook. The narrow box makes the name
 * wrap past two lines, and 'clip' cuts it there without an ellipsis, leaving the end to
 * `DescriptionFadeOut`.
 */
const FadingName = () => {
  const isDarkMode = useIsDarkMode();
  return (
    <View style={{width: 160}}>
      <FText
        numberOfLines={2}
        ellipsizeMode="clip"
        style={isDarkMode && ApplicationStyles.whiteText}
      >
        Плед «Северное сияние» из овечьей шерсти, 140 × 200 см, серый
      </FText>
      <DescriptionFadeOut />
    </View>
  );
};
export const FadeOut = () => <FadingName />;
