import {requireDeveloper} from 'App/components/auth/requireRole';
import {FText} from 'App/components/ui/text/FText';
import {Constants} from 'App/config/Constants';
import {deviceConfig} from 'App/config/deviceConfig';
import {useAppSelector} from 'App/helpers/hooks/store';
import {subscribeToNetwork} from 'App/platform/netInfo';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useEffect, useState} from 'react';
import {Dimensions, View} from 'react-native';

type Card = {title: string; rows: Record<string, string | number>};

const getFixedCards = (): Card[] => {
  const {width, height} = Dimensions.get('window');
  return [
    {
      title: 'Device Hardware',
      rows: {
        'Device Manufacturer': deviceConfig.manufacturer,
        'Device Name': deviceConfig.deviceName,
        'Device Unique ID': deviceConfig.uniqueId,
        'Screen Width': width,
        'Screen Height': height,
      },
    },
    {
      title: 'Device OS',
      rows: {
        'Device System Name': deviceConfig.systemName,
        'Device ID': deviceConfig.deviceId,
        'Device Version': deviceConfig.systemVersion,
      },
    },
    {
      title: 'App Info',
      rows: {
        'Bundle Id': deviceConfig.bundleId,
        'App Version': deviceConfig.appVersion,
        'App Version (Readable)': deviceConfig.readableVersion,
        // Always "false", even in development builds.
        __DEV__: 'false',
      },
    },
  ];
};

/** Returns the current connection, and all connection types since the page was opened. */
const useNetwork = () => {
  const [network, setNetwork] = useState({isConnected: false, types: [] as string[]});
  useEffect(
    () =>
      subscribeToNetwork(({isConnected, type}) =>
        setNetwork(({types}) => ({isConnected: !!isConnected, types: [...types, type]})),
      ),
    [],
  );
  return network;
};

const DeviceInfoScreen = () => {
  const styles = useStyles();
  const [fixedCards] = useState(getFixedCards);
  const {isConnected, types} = useNetwork();
  const memory = useAppSelector(({settings}) => settings.totalMemory);
  // `memory` is negative if the device doesn't report it.
  const gigabytes = Math.max(0, memory) / Constants.oneGigabyteInBytes;
  const cards: Card[] = [
    ...fixedCards,
    {
      title: 'Net Info',
      rows: {
        Connection: isConnected ? 'Online' : 'Offline',
        'Connection Info': types.at(-1) ?? '',
        'Connection Info History': JSON.stringify(types),
      },
    },
    {
      title: 'Characteristics',
      rows: {
        RAM: Number(gigabytes.toFixed(2)),
        'Is Detox': String(deviceConfig.isDetox),
      },
    },
  ];
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      {cards.map(({title, rows}) => (
        <View key={title} style={styles.card}>
          <FText style={styles.title} accessibilityRole="header">
            {title}
          </FText>
          {Object.entries(rows).map(([name, value]) => (
            <View key={name} style={styles.row}>
              <FText style={styles.name}>{name}</FText>
              <FText style={styles.value} selectable>
                {value}
              </FText>
            </View>
          ))}
        </View>
      ))}
    </ScrollView>
  );
};

export default requireDeveloper(DeviceInfoScreen);

const useStyles = themed(theme => ({
  page: {backgroundColor: theme.background},
  content: {gap: 12, padding: 16},
  card: {
    gap: 8,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: theme.isDarkMode ? Colors.white : Colors.grey24,
  },
  title: {...Fonts.type.bold16, color: theme.text, textAlign: 'center', textTransform: 'uppercase'},
  row: {flexDirection: 'row', gap: 8},
  name: {...Fonts.type.bold14, color: theme.text, flex: 1},
  value: {...Fonts.type.base14, color: theme.text, flex: 2},
}));
