import {SberID} from 'App/components/icons/brands';
import type {IconComponent} from 'App/components/icons/glyph';
import {
  Dolyami,
  Plait,
  Podeli,
  SBP,
  SberPay,
  SberSplit,
  Split,
  TPay,
} from 'App/components/icons/payment';
import {Gradient} from 'App/components/ui/images/Gradient';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import type {GradientSettings} from 'App/helpers/colors/gradients';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, View} from 'react-native';

type Face = {
  text: string;
  /** Colour of the text, and of the logo if the logo has no colours of its own. */
  color: string;
  darkColor?: string;
  Logo?: IconComponent;
  isLogoFirst?: boolean;
  /** Colour of the text's shadow. Needed where the background is too light for the text. */
  shadowColor?: string;
  /** Background layers, from bottom to top. Each fills the button. */
  gradients?: GradientSettings[];
};

/** Returns a component with the text and logo of a payment service. `PaymentButton` renders it. */
const createFace =
  ({text, gradients = [], Logo, isLogoFirst, shadowColor, ...colors}: Face) =>
  ({isLoading}: {isLoading?: boolean}) => {
    const isDarkMode = useIsDarkMode();
    const color = (isDarkMode && colors.darkColor) || colors.color;
    return (
      <View style={styles.face}>
        {gradients.map(gradient => (
          <Gradient key={gradient.colors?.join()} {...gradient} style={StyleSheet.absoluteFill} />
        ))}
        {isLoading ? (
          // Ignore dark mode, because the loader is on the button's own colour, not on the app's
          // background.
          <Loader size={20} color={[color, Colors.black24]} isDarkMode={false} />
        ) : (
          <View style={[styles.row, isLogoFirst && styles.reversed]}>
            <FText
              style={[
                styles.text,
                {color},
                shadowColor && {...styles.shadow, textShadowColor: shadowColor},
              ]}
            >
              {text}
            </FText>
            {Logo && <Logo color={color} />}
          </View>
        )}
      </View>
    );
  };

const PAY = 'Оплатить';
const WHITE = {color: Colors.white};

const {lightBlueTransparent, lightBlueBlur, plaitPurpleBlue, plaitPurple} = Colors;

export const SBPButton = createFace({text: PAY, ...WHITE, darkColor: Colors.darkPurple, Logo: SBP});
export const SberButton = createFace({
  text: 'Оплатить в рассрочку',
  ...WHITE,
  Logo: SberID,
  isLogoFirst: true,
});
export const SberCreditButton = createFace({
  text: 'Купить в кредит',
  shadowColor: Colors.sberSplitDarkBackground,
  ...WHITE,
  Logo: SberID,
  isLogoFirst: true,
  gradients: [
    {
      colors: ['#FDFF00', '#A0E720B4', '#0084D9'],
      locations: [0, 0.25, 1],
      start: {x: 0, y: 1.5},
      end: {x: 1, y: -0.5},
    },
    {
      colors: [lightBlueTransparent, lightBlueBlur, lightBlueTransparent],
      start: {x: 0.4, y: -2.7},
      end: {x: 0.9, y: -3.7},
    },
  ],
});
export const SplitButton = createFace({text: PAY, color: Colors.grey87, Logo: Split});
export const DolyamiButton = createFace({
  text: PAY,
  ...WHITE,
  darkColor: Colors.grey100,
  Logo: Dolyami,
});
export const PodeliButton = createFace({text: PAY, ...WHITE, Logo: Podeli});
export const YandexPayButton = createFace({
  text: 'Оплатить Яндекс Пэй',
  ...WHITE,
  darkColor: Colors.grey87,
});
export const PlaitButton = createFace({
  text: 'Оплатить Плайт',
  ...WHITE,
  Logo: Plait,
  isLogoFirst: true,
  gradients: [
    {
      colors: [plaitPurpleBlue, plaitPurpleBlue, plaitPurple],
      locations: [0, 0.12, 1],
      start: {x: 1, y: 1},
      end: {x: 1, y: 0},
    },
  ],
});
export const SberSplitButton = createFace({
  text: 'Оплатить частями',
  ...WHITE,
  Logo: SberSplit,
  isLogoFirst: true,
});
export const SberPayButton = createFace({text: PAY, ...WHITE, Logo: SberPay});
export const TPayButton = createFace({text: PAY, color: Colors.grey87, Logo: TPay});

const styles = StyleSheet.create({
  face: {flex: 1, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center'},
  row: {flexDirection: 'row', alignItems: 'center', gap: 8},
  reversed: {flexDirection: 'row-reverse'},
  text: {...Fonts.type.bold16},
  shadow: {textShadowOffset: {width: 0, height: 0}, textShadowRadius: 3},
});
