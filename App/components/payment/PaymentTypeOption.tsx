import type {PaymentType} from 'App/api/records/payment';
import {InfoCircle} from 'App/components/icons';
import {BonusBadge} from 'App/components/items/BonusBadge';
import {Gradient} from 'App/components/ui/images/Gradient';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {lighten} from 'App/helpers/colors/colors';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {multipleReplaceInTemplate} from 'App/helpers/text/templates';
import {described} from 'App/platform/described';
import {appManifestSelector} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import type {ReactNode} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {InfoButton} from './InfoButton';
import {PaymentBadge} from './PaymentBadge';
import {PaymentIcon} from './PaymentIcon';
import {useShowPaymentDetails} from './useShowPaymentDetails';

type PaymentTypeOptionProps = {
  paymentType: PaymentType;
  isSelected: boolean;
  onPress: (paymentType: PaymentType) => void;
  /** Disables the option temporarily, for example while another choice is being saved. */
  disabled?: boolean;
  /** Signs the user in to the bank, which shows its terms only after that. */
  onPressSignIn?: () => void;
  /** Details below the selected option, such as its payment schedule. */
  children?: ReactNode;
};

const {cash, sberCredit} = Constants.paymentTypes;
const SIGN_IN = 'Войдите по СберБизнес ID';

/** Returns the line below the name as pieces of text. Some of them have their own colour. */
const getSubtitle = ({subtitle, additional_info}: PaymentType) => {
  const {message, text, placeholders} = additional_info ?? {};
  // Parts with `isValue` replace a placeholder: their string is in `text`. The other parts are the
  // text between the placeholders: their string is in `value`.
  return multipleReplaceInTemplate(message || text || subtitle, placeholders).map(part =>
    part.isValue
      ? {text: part.text, color: part.type === 'colored-text' ? part.color : undefined}
      : {text: part.value},
  );
};

type OptionTextsProps = {
  paymentType: PaymentType;
  subtitle: ReturnType<typeof getSubtitle>;
  isCash: boolean;
};

const OptionTexts = ({paymentType, subtitle, isCash}: OptionTextsProps) => {
  const {name, bonus, info, iconInTitleUrl, is_disabled} = paymentType;
  const styles = useStyles();
  const hasBonuses = useAppSelector(state => !!appManifestSelector(state)?.showBonus);
  return (
    <View style={fixed.texts}>
      <View style={fixed.title}>
        <FText style={[styles.name, isCash && styles.cashName, !!is_disabled && styles.muted]}>
          {name}
        </FText>
        {hasBonuses && !!bonus && <BonusBadge bonus={bonus} withPlus />}
        {!!iconInTitleUrl && <PaymentIcon uri={iconInTitleUrl} width={48} height={16} />}
      </View>
      {!!info && <FText style={styles.info}>{info}</FText>}
      <Subtitle pieces={subtitle} style={isCash ? styles.cashText : styles.text} />
    </View>
  );
};

const DetailsLink = ({text, onPress}: {text?: string; onPress: () => void}) => {
  const styles = useStyles();
  return (
    <TouchableOpacity
      style={styles.details}
      onPress={onPress}
      hitSlop={8}
      accessibilityRole="button"
      accessibilityLabel="Подробнее"
      testID="moreInfo"
    >
      <InfoCircle isSmall color={styles.text.color} />
      <FText style={styles.text}>{text ?? 'Подробнее'}</FText>
    </TouchableOpacity>
  );
};

const CardGradient = ({background}: {background: PaymentType['appBackground']}) =>
  background?.colors?.length ? (
    <Gradient
      colors={background.colors}
      start={background.start ?? CORNER}
      end={background.end ?? CORNER}
      style={StyleSheet.absoluteFill}
    />
  ) : null;

export const PaymentTypeOption = ({
  paymentType,
  onPress,
  onPressSignIn,
  children,
  ...props
}: PaymentTypeOptionProps) => {
  const {id, name, badge, badges, sberbank, info, appBackground} = paymentType;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const showDetails = useShowPaymentDetails(paymentType);
  const isUnavailable = !!paymentType.is_disabled;
  const isSelected = props.isSelected && !isUnavailable;
  const isCash = id === cash && !isUnavailable;
  // A credit has a link "Подробнее" in the corner. Other methods have an info icon.
  const hasDetailsLink = id === sberCredit && !!showDetails;
  const subtitle = getSubtitle(paymentType);
  const shownBadges = badges ?? (badge ? [badge] : []);
  const icon = isDarkMode ? paymentType.iconUrlDark : paymentType.iconUrl;
  const iconColor = isSelected ? styles.chosenIcon.color : styles.icon.color;

  return (
    <View>
      <View
        style={[
          styles.card,
          isCash && [styles.cash, isSelected && styles.chosenCash],
          isSelected && styles.chosen,
        ]}
      >
        <CardGradient background={appBackground} />
        <View style={fixed.row}>
          <TouchableOpacity
            style={fixed.body}
            onPress={() => !isSelected && onPress(paymentType)}
            disabled={isUnavailable || props.disabled}
            activeOpacity={isSelected ? 1 : 0.2}
            accessibilityRole="radio"
            accessibilityLabel={name}
            {...described(info, subtitle.map(({text}) => text).join(''))}
            aria-checked={isSelected}
            aria-disabled={isUnavailable}
            testID={`paymentType${id}`}
          >
            {!!icon && (
              <PaymentIcon
                uri={icon}
                width={28}
                height={28}
                fill={paymentType.fullFilledIcon ? undefined : iconColor}
                testID={isSelected ? 'checkMark-payment' : 'no-checkMark-payment'}
              />
            )}
            <OptionTexts paymentType={paymentType} subtitle={subtitle} isCash={isCash} />
          </TouchableOpacity>
          {!!showDetails && !hasDetailsLink && (
            <InfoButton
              onPress={showDetails}
              color={styles.text.color}
              label={`Подробнее: ${name}`}
            />
          )}
        </View>
        {!!sberbank && (
          // If there is no link to the bank's terms, let the user sign in to the bank to see them.
          <SberNotice notice={sberbank} onPress={sberbank.link ? showDetails : onPressSignIn} />
        )}
      </View>
      <View style={fixed.corner}>
        {hasDetailsLink && (
          <DetailsLink text={paymentType.notice_link?.link?.value} onPress={showDetails} />
        )}
        {shownBadges.map(shown => (
          <PaymentBadge key={shown.text ?? shown.startIcon} badge={shown} paymentTypeId={id} />
        ))}
      </View>
      {isSelected && children}
    </View>
  );
};

type SubtitleProps = {pieces: ReturnType<typeof getSubtitle>; style: {color: string}};

const Subtitle = ({pieces, style}: SubtitleProps) => {
  const isDarkMode = useIsDarkMode();
  return pieces.some(({text}) => text) ? (
    <FText style={style}>
      {pieces.map(({text, color}, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the pieces never change their order
        <FText key={index} style={!!color && {color: isDarkMode ? lighten(color) : color}}>
          {text}
        </FText>
      ))}
    </FText>
  ) : null;
};

type SberNoticeProps = {notice: NonNullable<PaymentType['sberbank']>; onPress?: () => void};

/**
 * Notice with a link, which replaces "{link}" in the server's message. Rendered outside the radio
 * button, because the radio button is disabled until the bank's terms are known.
 */
const SberNotice = ({notice: {message, linkText}, onPress}: SberNoticeProps) => {
  const styles = useStyles();
  const [before, after] = (message || '{link}').split('{link}');
  return (
    <FText style={[styles.text, fixed.notice]}>
      {before}
      <FText style={styles.link} onPress={onPress} accessibilityRole="link">
        {linkText || SIGN_IN}
      </FText>
      {after}
    </FText>
  );
};

const CORNER = {x: 0, y: 0};

const useStyles = themed(theme => {
  const text = {...Fonts.type.base12, color: theme.textMuted};
  return {
    card: {
      minHeight: 60,
      justifyContent: 'center',
      gap: 4,
      padding: 12,
      borderRadius: 6,
      borderWidth: 1,
      borderColor: theme.barBorder,
      backgroundColor: theme.card,
      overflow: 'hidden',
    },
    chosen: {borderColor: theme.accent},
    cash: {backgroundColor: theme.isDarkMode ? Colors.violetDark : Colors.violetLight},
    chosenCash: {
      backgroundColor: theme.isDarkMode ? Colors.violetDarkActive : Colors.violetLightActive,
    },
    icon: {color: theme.textSecondary},
    chosenIcon: {color: theme.accent},
    name: {...Fonts.type.bold14, color: theme.text},
    cashName: {color: theme.isDarkMode ? Colors.white : Colors.darkBlue},
    muted: {color: theme.isDarkMode ? Colors.darkDisabled : Colors.grey38},
    text,
    cashText: {...text, color: theme.isDarkMode ? Colors.lightBlueSky : Colors.darkBlue},
    info: {...text, color: Colors.teal},
    link: {color: theme.accent},
    details: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 4,
      paddingHorizontal: 6,
      paddingVertical: 2,
      borderRadius: 4,
      borderWidth: 1,
      borderColor: theme.barBorder,
      backgroundColor: theme.card,
    },
  };
});

const fixed = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  body: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12},
  texts: {flex: 1, gap: 2},
  title: {flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 8},
  /** Aligned with the text beside the icon. */
  notice: {marginLeft: 40},
  corner: {
    position: 'absolute',
    top: -8,
    right: 12,
    flexDirection: 'row',
    gap: 4,
    pointerEvents: 'box-none',
  },
});
