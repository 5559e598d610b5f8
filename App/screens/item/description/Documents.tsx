import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Item} from 'App/api/records/item';
import {SVGFileType} from 'App/components/ui/files/SVGFileType';
import {FText} from 'App/components/ui/text/FText';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';

type Files = NonNullable<Item['files']>;

const getCaption = (type: string, size?: number) =>
  size ? `${type}, ${Math.round(size / 10) / 100} КБ` : type;

/** Instructions and certificates. On iOS they open, on other platforms they are downloaded. */
export const Documents = ({files}: {files: Files}) => {
  const dispatch = useAppDispatch();
  const styles = useStyles();
  const open = ({url, title = '', filename}: Files[number], type: string) => {
    if (url && deviceConfig.isIOS) {
      dispatch(stuffActions.openUrl(url));
    } else if (url) {
      const name = title ? `${title}.${type}` : filename;
      const file = {value: url, filename: name, type, withToast: true};
      dispatch(stuffActions.handlerAction('download', file));
    }
    IvuAnalytics.pdfCatalog(title);
  };
  return (
    <View style={styles.list}>
      {files.map((file, index) => {
        const type = file.filename?.split('.').at(-1) ?? '';
        return (
          <TouchableOpacity
            key={file.id ?? index}
            style={styles.row}
            onPress={() => open(file, type)}
            accessibilityRole="link"
            accessibilityLabel={file.title || `Открыть ${type.toUpperCase()}`}
          >
            <SVGFileType fileType={type.toLowerCase()} />
            <View style={styles.texts}>
              <FText style={styles.title}>{file.title}</FText>
              <FText style={styles.caption}>{getCaption(type, file.size)}</FText>
            </View>
          </TouchableOpacity>
        );
      })}
    </View>
  );
};

const useStyles = themed(theme => ({
  list: {rowGap: 16, marginVertical: 24, paddingHorizontal: LAYOUT_INDENT},
  row: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  texts: {flex: 1},
  title: {...Fonts.type.base14, color: theme.text},
  caption: {...Fonts.type.base12, color: theme.textMuted},
}));
