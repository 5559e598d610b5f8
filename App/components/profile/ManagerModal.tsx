/*
 * Shows a manager's photo, name and position, followed by the contacts that are known. Each
 * contact is an entry with its text, its caption, its icon and the function that opens the mail or
 * phone app, so the rows are drawn by one piece of markup. Entries without a text are dropped
 * before drawing. The work phone isn't taken from the manager but from the selected city, and only
 * its extension is personal.
 */
import {Mail, Phone, ProfileMobile} from 'App/components/icons/people';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useAppSelector} from 'App/helpers/hooks/store';
import {openOutside, openPhoneApp} from 'App/platform/openOutside';
import {selectedCity} from 'App/store/location';
import type {SheetParams} from 'App/store/sheets';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {Avatar} from './Avatar';

export const ManagerModal = ({manager}: SheetParams['Manager']) => {
  const {name, email, work_phone: extension, mobile_phone: mobile, photoUrl, specName} = manager;
  // The constant replaces the city's number only if that is null or undefined.
  const office = useAppSelector(selectedCity).phone ?? Constants.managerPhone;
  const styles = useStyles();
  // With office 100 and extension 25, the work row reads '100 доб. 25' and dials '100,25'. Without
  // an extension both are plain '100'. Without an office number the title is empty and the row
  // goes, because an extension can't be dialled alone.
  const contacts = [
    {
      title: email,
      comment: 'Электронная почта',
      Icon: Mail,
      // Built even if there is no email, but then the filter below removes the entry before it can
      // be pressed.
      open: () => openOutside(`mailto:${email}`),
    },
    {
      title: office && extension ? `${office} доб. ${extension}` : office,
      comment: 'Рабочий',
      Icon: Phone,
      // The phone pauses at the comma before it dials the extension.
      open: () => openPhoneApp(extension ? `${office},${extension}` : office),
    },
    {
      title: mobile,
      comment: 'Сотовый',
      Icon: ProfileMobile,
      // `mobile` may be missing, and String() would then give 'undefined'. The filter on the title
      // keeps such an entry from being shown, so that text is never dialled.
      open: () => openPhoneApp(String(mobile)),
    },
  ].filter(({title}) => title);
  return (
    <SheetScrollView contentContainerStyle={styles.sheet} testID="managerScrollView">
      <View style={styles.head} testID="managerPhoto">
        <Avatar name={name} photo={photoUrl} size={56} />
        <FText style={styles.name} accessibilityRole="header">
          {name}
        </FText>
        {!!specName && <FText style={styles.comment}>{specName}</FText>}
      </View>
      {contacts.map(({title, comment, Icon, open}) => (
        <TouchableOpacity
          key={comment}
          style={styles.contact}
          onPress={open}
          accessibilityRole="button"
          accessibilityLabel={`${title} ${comment}`}
        >
          <View style={ApplicationStyles.flex}>
            <FText style={styles.title}>{title}</FText>
            <FText style={styles.comment}>{comment}</FText>
          </View>
          <View style={styles.badge}>
            <Icon size={19} color={styles.title.color} />
          </View>
        </TouchableOpacity>
      ))}
    </SheetScrollView>
  );
};

/**
 * The icons in the badges take their colour from `title`, so that style has to keep its `color`.
 */
const useStyles = themed(theme => ({
  sheet: {paddingHorizontal: 16, paddingBottom: 40},
  head: {alignItems: 'center', marginBottom: 24},
  name: {...Fonts.type.bold20, marginTop: 12, textAlign: 'center', color: theme.text},
  contact: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 64,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: theme.divider,
  },
  title: {...Fonts.type.bold16, color: theme.text},
  comment: {...Fonts.type.base14, color: theme.textSecondary},
  badge: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: theme.iconBackground,
  },
}));
