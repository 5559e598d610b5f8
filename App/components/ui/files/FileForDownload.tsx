import {FText} from 'App/components/ui/text/FText';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type StyleProp, type TextStyle, TouchableOpacity, type ViewStyle} from 'react-native';
import {SVGFileType} from './SVGFileType';

type FileForDownloadProps = {
  /** File extension. */
  type: string;
  url?: string;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  isDisabled?: boolean;
  isDarkMode?: boolean;
  onPress: (type: string, url?: string) => void;
};

/** Button for a file. The caller downloads the file. */
export const FileForDownload = (props: FileForDownloadProps) => {
  const {type, url, isDisabled} = props;
  const extension = type.toUpperCase();
  const title = props.title ?? `Скачать ${extension}`;
  const styles = useStyles(props.isDarkMode);
  return (
    <TouchableOpacity
      style={[styles.row, props.style]}
      disabled={isDisabled}
      onPress={() => props.onPress(type, url)}
      accessibilityRole="button"
      // Include the format in the label, because the same document is often available in several
      // formats.
      accessibilityLabel={props.title ? `${title}, ${extension}` : title}
      aria-disabled={!!isDisabled}
    >
      <FText style={[styles.title, props.titleStyle]}>{title}</FText>
      <SVGFileType fileType={type.toLowerCase()} />
    </TouchableOpacity>
  );
};

const useStyles = themed(theme => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: theme.isDarkMode ? Colors.grey87 : undefined,
  },
  title: {...Fonts.type.base16, flexShrink: 1, marginRight: 16, color: theme.text},
}));
