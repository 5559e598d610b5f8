import {useHandler} from 'App/components/blocks/useHandler';
import {FileForDownload} from 'App/components/ui/files/FileForDownload';
import {Loader} from 'App/components/ui/loading/Loader';
import {AppConfig} from 'App/config/AppConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

type FileDownloadProps = {
  /** Id of the order. */
  id?: number | string;
  /** Name of the files. */
  label?: string;
};

const TYPES = ['xlsx', 'pdf'];

/** Documents of an order, to download as Excel or PDF files. */
export const FileDownload = ({id, label = ''}: FileDownloadProps) => {
  const runHandler = useHandler();
  const isBusy = useAppSelector(({user}) => user.fetching);
  const [isDownloading, setIsDownloading] = useState(false);
  const download = (type: string) => {
    setIsDownloading(true);
    runHandler('download', {
      value: `${AppConfig.baseUrl}/order/${type}/${id}`,
      filename: `${label}.${type}`,
      type,
      callback: () => setIsDownloading(false),
    });
  };
  return (
    <View style={styles.rows}>
      {isDownloading ? (
        <Loader />
      ) : (
        TYPES.map(type => (
          <FileForDownload
            key={type}
            type={type}
            title={label}
            isDisabled={isBusy}
            onPress={download}
            style={styles.row}
          />
        ))
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  rows: {minHeight: 112, justifyContent: 'center'},
  // Same indent as the server-driven rows around it, also on tablets.
  row: {minHeight: 56, paddingHorizontal: 16},
});
