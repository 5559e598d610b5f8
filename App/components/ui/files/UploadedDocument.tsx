import type {AttachedFile} from 'App/api/records/file';
import {Trash} from 'App/components/icons/actions';
import {FText} from 'App/components/ui/text/FText';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {useTheme} from 'App/theme/theme';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {SVGFileType} from './SVGFileType';

type UploadedDocumentProps = {file: AttachedFile; onRemove: () => void};

export const UploadedDocument = ({file, onRemove}: UploadedDocumentProps) => {
  const theme = useTheme();
  const styles = useStyles();
  return (
    <View style={styles.row}>
      <View style={styles.badge}>
        <SVGFileType fileType={file.type ?? file.mime} />
      </View>
      <View style={styles.texts}>
        <FText style={styles.name} numberOfLines={1} ellipsizeMode="middle">
          {file.name}
        </FText>
        {file.size !== undefined && (
          <FText style={styles.size} numberOfLines={1}>
            {`${Number((file.size * 0.001).toFixed(2))} Кб`}
          </FText>
        )}
      </View>
      <TouchableOpacity
        hitSlop={Metrics.hitSlopCloseButton}
        onPress={onRemove}
        accessibilityRole="button"
        accessibilityLabel="Удалить файл"
      >
        <Trash color={theme.textMuted} />
      </TouchableOpacity>
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', marginBottom: 24},
  badge: {
    width: 48,
    height: 48,
    marginRight: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: theme.backgroundSecondary,
  },
  texts: {flexGrow: 1, flexShrink: 1, marginRight: 15},
  name: {...Fonts.type.base14, color: theme.text},
  size: {...Fonts.type.base12, marginTop: 2, color: theme.textMuted},
}));
