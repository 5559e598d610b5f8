import type {ServerStyle} from 'App/api/records/block';
import {CustomSvgUri} from 'App/components/ui/images/CustomSvgUri';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Separator} from 'App/components/ui/layout/Separator';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {getTransformBlockStyle} from 'App/helpers/block/serverStyles';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {toAbsoluteLink} from 'App/helpers/navigation/links';
import {toRecords} from 'App/helpers/server/coerce';
import {described} from 'App/platform/described';
import {openOutside, openPhoneApp} from 'App/platform/openOutside';
import {stuffActions} from 'App/store/stuff';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';

type Contact = {
  /** Phone number, email address or link. */
  value?: string;
  /** Label below the value, such as "Сайт". */
  typeName?: string;
  handler?: string;
  /** URLs of SVGs. */
  icon?: string;
  dark_icon?: string;
};

type ContactInfoBlockProps = {
  title?: string;
  subtitle?: string;
  photoUri?: string;
  icon?: string;
  items?: Contact[];
  blockStyle?: ServerStyle;
};

const Avatar = ({photoUri, title}: Pick<ContactInfoBlockProps, 'photoUri' | 'title'>) => {
  const styles = useStyles();
  if (photoUri) {
    return (
      <ImageWithErrorHandler
        source={{uri: toAbsoluteLink(photoUri)}}
        style={styles.avatar}
        hideBackground
        withoutStub
      />
    );
  }
  // Unlike `title[0]`, this doesn't split characters such as emoji.
  const [letter] = title ?? '';
  return letter ? (
    <View style={styles.avatar}>
      <FText style={styles.letter}>{letter}</FText>
    </View>
  ) : null;
};

/**
 * Returns a function that opens a contact. `hide` closes the sheet before a page opens underneath.
 */
const usePressContact = (hide: () => void) => {
  const dispatch = useAppDispatch();
  const openSitePage = (link: string) => {
    hide();
    dispatch(stuffActions.openUrl(link));
  };
  const presses: Partial<Record<string, (value: string) => void>> = {
    phone: openPhoneApp,
    additionalPhone: openPhoneApp,
    mail: value => openOutside(`mailto:${value}`),
    link: openSitePage,
    socialNetwork: openSitePage,
  };
  return ({handler = '', value}: Contact) => {
    if (value) {
      presses[handler]?.(value);
    }
  };
};

/** Contact person. A press opens a sheet with their phone numbers and links. */
export const ContactInfoBlock = (props: ContactInfoBlockProps) => {
  const {title, subtitle, icon} = props;
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const [isOpen, setIsOpen] = useState(false);
  const hide = () => setIsOpen(false);
  const pressContact = usePressContact(hide);
  const contacts = (toRecords(props.items) ?? []) as Contact[];
  return (
    <>
      <TouchableOpacity
        style={[styles.card, getTransformBlockStyle(props.blockStyle)]}
        onPress={() => setIsOpen(true)}
        accessibilityRole="button"
        accessibilityLabel="Информация"
        {...described(title, subtitle)}
      >
        <Avatar {...props} />
        <View style={styles.texts} testID="contactInfoButton">
          <FText style={styles.title}>{title}</FText>
          {!!subtitle && <FText style={styles.small}>{subtitle}</FText>}
        </View>
        {!!icon && <CustomSvgUri uri={toAbsoluteLink(icon)} width={22} height={22} />}
      </TouchableOpacity>
      <CustomSwipeModal
        visible={isOpen}
        onHideModal={hide}
        showHeader
        HeaderRightIcon={SheetClose}
        onPressHeaderRightButton={hide}
      >
        <SheetScrollView testID="contactInfoBlockModal">
          <View style={styles.person}>
            <Avatar {...props} />
            <FText style={styles.title}>{title}</FText>
            {!!subtitle && <FText style={styles.small}>{subtitle}</FText>}
          </View>
          <Separator />
          {contacts.map(contact => (
            <View key={`${contact.handler} ${contact.value}`}>
              <TouchableOpacity
                style={styles.contact}
                onPress={() => pressContact(contact)}
                accessibilityRole="button"
                accessibilityLabel={`${contact.typeName}. ${contact.value}`}
              >
                <View style={styles.texts}>
                  <FText style={styles.value}>{contact.value}</FText>
                  <FText style={styles.small}>{contact.typeName}</FText>
                </View>
                <CustomSvgUri
                  uri={toAbsoluteLink((isDarkMode && contact.dark_icon) || contact.icon)}
                  width={48}
                  height={48}
                />
              </TouchableOpacity>
              <Separator />
            </View>
          ))}
        </SheetScrollView>
      </CustomSwipeModal>
    </>
  );
};

const useStyles = themed(theme => {
  const row = {flexDirection: 'row', alignItems: 'center', columnGap: 16} as const;
  return {
    card: row,
    contact: {...row, paddingHorizontal: 16, paddingVertical: 12},
    person: {alignItems: 'center', rowGap: 8, paddingHorizontal: 16, paddingBottom: 24},
    texts: {flex: 1},
    avatar: {
      width: 56,
      height: 56,
      borderRadius: 28,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.isDarkMode ? Colors.darkSurface : Colors.grey8,
    },
    letter: {...Fonts.type.bold20, color: theme.text},
    title: {...Fonts.type.bold16, color: theme.text},
    value: {...Fonts.type.base16, color: theme.text},
    small: {...Fonts.type.base12, color: theme.textSecondary},
  };
});
