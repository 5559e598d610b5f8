import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';
import {SVGFileType} from './SVGFileType';

type FileForDownloadProps = {
  /** The file's extension. */
  type: string;
  url?: string;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  isDisabled?: boolean;
  isDarkMode?: boolean;
  onPress: (type: string, url?: string) => void;
};

/** Offers a file; the caller downloads it. */
export const FileForDownload = (props: FileForDownloadProps) => {
  const {type, url, isDisabled} = props;
  const extension = type.toUpperCase();
  const title = props.title ?? `Скачать ${extension}`;
  const isDarkMode = useIsDarkMode(props.isDarkMode);
  return (
    <TouchableOpacity
      style={[styles.row, props.style, isDarkMode && ApplicationStyles.darkBackground]}
      disabled={isDisabled}
      onPress={() => props.onPress(type, url)}
      accessibilityRole="button"
      // The same document often comes as several files.
      accessibilityLabel={props.title ? `${title}, ${extension}` : title}
      aria-disabled={!!isDisabled}
    >
      <FText style={[styles.title, props.titleStyle, isDarkMode && ApplicationStyles.whiteText]}>
        {title}
      </FText>
      <SVGFileType fileType={type.toLowerCase()} />
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  title: {...Fonts.type.base16, flexShrink: 1, marginRight: 16, color: Colors.grey87},
});
