import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {shareModal} from 'App/platform/shareModal';
import {appManifestSelector} from 'App/store/stuff';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

export const VersionBlock = () => {
  const styles = useStyles();
  const appLink = useAppSelector(appManifestSelector)?.appLink;
  if (!appLink) {
    return null;
  }
  const share = () => {
    IvuAnalytics.profileClickElement();
    shareModal(appLink, 'Поделиться');
  };
  return (
    <View style={styles.block} testID="versionBlock">
      <TouchableOpacity
        style={styles.link}
        onPress={share}
        accessibilityRole="button"
        accessibilityLabel="Поделиться приложением"
        testID="shareButton"
      >
        <FText style={styles.linkText}>Поделиться приложением</FText>
      </TouchableOpacity>
      <FText style={styles.version}>{`Tavimart, версия ${deviceConfig.appVersion}`}</FText>
    </View>
  );
};

const useStyles = themed(theme => ({
  block: {alignItems: 'center', paddingBottom: 32},
  link: {minHeight: 44, justifyContent: 'center', paddingHorizontal: 16},
  linkText: {...Fonts.type.bold14, color: theme.accent},
  version: {...Fonts.type.base14, color: theme.textSecondary},
}));
