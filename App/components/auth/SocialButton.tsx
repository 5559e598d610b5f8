import {
  MailRu,
  MTS,
  Odnoklassniki,
  SberID,
  TinkoffID,
  VK,
  Yandex,
} from 'App/components/icons/brands';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import type {Provider} from 'App/helpers/user/providers';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity} from 'react-native';

type SocialButtonProps = {id: Provider; disabled: boolean; onPress: (id: Provider) => void};

const ICONS = {vk: VK, mailru: MailRu, odnoklassniki: Odnoklassniki, yandex: Yandex};

const isIcon = (id: Provider): id is keyof typeof ICONS => id in ICONS;

/** Sign-in button of a provider: an icon, or the design that the provider prescribes. */
export const SocialButton = ({id, disabled, onPress}: SocialButtonProps) => {
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const {accessibility} = Constants.socialIcons[id];
  const shared = {
    disabled,
    onPress: () => onPress(id),
    accessibilityRole: 'button',
    accessibilityLabel: accessibility,
    'aria-disabled': disabled,
    testID: `social-${id}`,
  } as const;

  if (isIcon(id)) {
    const Icon = ICONS[id];
    return (
      <TouchableOpacity {...shared}>
        <Icon size={40} isDarkMode={isDarkMode} />
      </TouchableOpacity>
    );
  }
  if (id === 'sberid') {
    return (
      <TouchableOpacity {...shared} style={[styles.button, styles.sber]}>
        <SberID color={Colors.white} />
        <FText style={styles.sberText}>Войти по СберБизнес ID</FText>
      </TouchableOpacity>
    );
  }
  if (id === 'mts') {
    return (
      <TouchableOpacity {...shared} style={[styles.button, styles.mts]}>
        <FText style={styles.mtsText}>ВОЙТИ С</FText>
        <MTS style={styles.mtsIcon} />
        <FText style={styles.mtsText}>ID</FText>
      </TouchableOpacity>
    );
  }
  return (
    <TouchableOpacity {...shared} style={[styles.button, styles.tinkoff]}>
      <FText style={styles.tinkoffText}>Войти с</FText>
      <TinkoffID />
    </TouchableOpacity>
  );
};

const useStyles = themed(({isDarkMode}) => ({
  button: {
    height: 44,
    borderRadius: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  sber: {backgroundColor: Colors.malachite},
  sberText: {...Fonts.type.bold14, color: Colors.white, marginLeft: 8},
  mts: {backgroundColor: isDarkMode ? Colors.white : '#1D2023'},
  mtsText: {
    ...Fonts.type.extraBold,
    fontSize: 12,
    letterSpacing: 0.5,
    color: isDarkMode ? '#1D2023' : '#FAFAFA',
  },
  mtsIcon: {marginHorizontal: 6},
  tinkoff: {backgroundColor: Colors.tinkoff},
  tinkoffText: {...Fonts.type.bold14, color: Colors.grey87, marginRight: 7},
}));
