import {logEvent} from 'App/analytics/logEvent';
import {Logo} from 'App/components/icons/brands';
import {Button} from 'App/components/ui/buttons/Button';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {getStoreLink} from 'App/helpers/app/appUpdates';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {openOutside} from 'App/platform/openOutside';
import {appManifestSelector, stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {getCardStyle} from 'App/theme/getCardStyle';
import {themed} from 'App/theme/themed';
import {type StyleProp, View, type ViewStyle} from 'react-native';

type UpdateBlockProps = {
  /** Shows all content in one line. */
  isRow?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Card with a link to the newer version of the app. */
export const UpdateBlock = ({isRow, style}: UpdateBlockProps) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const {appLink = '', storeVersion, installerLinks} = useAppSelector(appManifestSelector) ?? {};
  const update = () => {
    const currentVersion = `${deviceConfig.appVersion} - ${storeVersion}`;
    logEvent('newVersionClick', {external: {currentVersion}});
    const storeLink = getStoreLink(installerLinks);
    if (storeLink) {
      openOutside(storeLink);
    } else {
      dispatch(stuffActions.openUrl(appLink));
    }
  };
  return (
    <View style={[styles.card, isRow && styles.row, style]} testID="updateBlock">
      <View style={[styles.head, isRow && ApplicationStyles.flex]}>
        <Logo />
        <View style={ApplicationStyles.flex}>
          <FText style={styles.title}>Обновите приложение</FText>
          <FText style={styles.text}>Мы сделали его ещё лучше!</FText>
        </View>
      </View>
      <Button
        title="Обновить"
        onPress={update}
        style={isRow ? ApplicationStyles.flex : styles.button}
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  card: {...getCardStyle(theme), gap: 12, padding: 16},
  row: {flexDirection: 'row', alignItems: 'center'},
  head: {flexDirection: 'row', alignItems: 'center', gap: 12},
  title: {...Fonts.type.bold16, color: theme.text},
  text: {...Fonts.type.bold12, color: theme.textSecondary},
  button: {flexGrow: 1, justifyContent: 'flex-end'},
}));
