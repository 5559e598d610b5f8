import {Centred} from 'App/components/ui/layout/Centred';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {useOnForeground} from 'App/helpers/hooks/useOnForeground';
import {KeyboardRoom} from 'App/platform/keyboard';
import {openAppSettings} from 'App/platform/openOutside';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type PropsWithChildren, useRef} from 'react';
import {Platform, TouchableOpacity, View} from 'react-native';

type NotAuthorizedCameraScreenProps = PropsWithChildren<{
  /** Set if the device has a camera but the app has no permission to use it. */
  isCameraAvailable?: boolean;
  /** Message for devices without a camera. */
  unavailableText?: string;
  onCancel?: () => void;
  /** Called when the user returns from the phone's settings. */
  onReturn?: () => void;
}>;

const {searchCameraNotAuthorized, searchCameraUnavailable} = Constants.permissionsText;
const hasSettings = Platform.OS !== 'web';

/**
 * Replaces the picture of a camera that the app can't use. The children are alternatives, such as
 * choosing a photo.
 */
export const NotAuthorizedCameraScreen = (props: NotAuthorizedCameraScreenProps) => {
  const {isCameraAvailable, unavailableText = searchCameraUnavailable, onCancel} = props;
  const styles = useStyles();
  const isInSettings = useRef(false);
  useOnForeground(() => {
    if (isInSettings.current) {
      isInSettings.current = false;
      props.onReturn?.();
    }
  });
  const openSettings = () => {
    isInSettings.current = true;
    openAppSettings();
  };
  const renderLink = (title: string, onPress?: () => void) => (
    <TouchableOpacity style={styles.link} onPress={onPress} accessibilityRole="button">
      <FText style={styles.linkText}>{title}</FText>
    </TouchableOpacity>
  );
  return (
    <KeyboardRoom style={styles.page}>
      <Centred contentContainerStyle={styles.content}>
        <FText style={styles.message}>
          {isCameraAvailable ? searchCameraNotAuthorized : unavailableText}
        </FText>
        {props.children}
        <View style={styles.links}>
          {renderLink('Вернуться назад', onCancel)}
          {isCameraAvailable && hasSettings && renderLink('Открыть настройки', openSettings)}
        </View>
      </Centred>
    </KeyboardRoom>
  );
};

const useStyles = themed(theme => ({
  page: {flex: 1, backgroundColor: theme.isDarkMode ? Colors.grey87 : Colors.grey4},
  content: {alignItems: 'center', gap: 16, padding: LAYOUT_INDENT},
  message: {...Fonts.type.base16, textAlign: 'center', color: theme.text},
  links: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 24},
  link: {paddingVertical: 12},
  linkText: {...Fonts.type.bold14, color: theme.accent},
}));
