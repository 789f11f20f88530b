/** Identifiers that stand for another zone. */
const aliases: Record<string, string> = {
  Africa: `
    Addis_Ababa Asmara Bamako Bangui Banjul Blantyre Brazzaville Bujumbura Conakry Dakar Dar_es_Salaam Djibouti
    Douala Freetown Gaborone Harare Kampala Kigali Kinshasa Libreville Lome Luanda Lubumbashi Lusaka Malabo
    Maseru Mbabane Mogadishu Niamey Nouakchott Ouagadougou Porto-Novo
  `,
  America: `
    Anguilla Antigua Aruba Cayman Curacao Dominica Grenada Guadeloupe Kralendijk Lower_Princes Marigot
    Montserrat Port_of_Spain St_Barthelemy St_Kitts St_Lucia St_Thomas St_Vincent Tortola
  `,
  Antarctica: "McMurdo",
  Arctic: "Longyearbyen",
  Asia: "Aden Bahrain Kuwait Muscat Phnom_Penh Vientiane",
  Atlantic: "St_Helena",
  Europe: `
    Bratislava Busingen Guernsey Isle_of_Man Jersey Ljubljana Mariehamn Podgorica San_Marino Sarajevo Skopje
    Vaduz Vatican Zagreb
  `,
  Indian: "Antananarivo Comoro Mayotte",
  Pacific: "Midway Saipan",
};

/** All others. */
const zones: Record<string, string> = {
  Africa: `
    Abidjan Accra Algiers Bissau Cairo Casablanca Ceuta El_Aaiun Johannesburg Juba Khartoum Lagos Maputo
    Monrovia Nairobi Ndjamena Sao_Tome Tripoli Tunis Windhoek
  `,
  America: `
    Adak Anchorage Araguaina Argentina/Buenos_Aires Argentina/Catamarca Argentina/Cordoba Argentina/Jujuy
    Argentina/La_Rioja Argentina/Mendoza Argentina/Rio_Gallegos Argentina/Salta Argentina/San_Juan
    Argentina/San_Luis Argentina/Tucuman Argentina/Ushuaia Asuncion Atikokan Bahia Bahia_Banderas Barbados Belem
    Belize Blanc-Sablon Boa_Vista Bogota Boise Cambridge_Bay Campo_Grande Cancun Caracas Cayenne Chicago
    Chihuahua Ciudad_Juarez Costa_Rica Coyhaique Creston Cuiaba Danmarkshavn Dawson Dawson_Creek Denver Detroit
    Edmonton Eirunepe El_Salvador Fort_Nelson Fortaleza Glace_Bay Goose_Bay Grand_Turk Guatemala Guayaquil
    Guyana Halifax Havana Hermosillo Indiana/Indianapolis Indiana/Knox Indiana/Marengo Indiana/Petersburg
    Indiana/Tell_City Indiana/Vevay Indiana/Vincennes Indiana/Winamac Inuvik Iqaluit Jamaica Juneau
    Kentucky/Louisville Kentucky/Monticello La_Paz Lima Los_Angeles Maceio Managua Manaus Martinique Matamoros
    Mazatlan Menominee Merida Metlakatla Mexico_City Miquelon Moncton Monterrey Montevideo Montreal Nassau
    New_York Nipigon Nome Noronha North_Dakota/Beulah North_Dakota/Center North_Dakota/New_Salem Nuuk Ojinaga
    Panama Pangnirtung Paramaribo Phoenix Port-au-Prince Porto_Velho Puerto_Rico Punta_Arenas Rainy_River
    Rankin_Inlet Recife Regina Resolute Rio_Branco Santarem Santiago Santo_Domingo Sao_Paulo Scoresbysund Sitka
    St_Johns Swift_Current Tegucigalpa Thule Thunder_Bay Tijuana Toronto Vancouver Whitehorse Winnipeg Yakutat
    Yellowknife
  `,
  Antarctica: "Casey Davis DumontDUrville Macquarie Mawson Palmer Rothera Syowa Troll Vostok",
  Asia: `
    Almaty Amman Anadyr Aqtau Aqtobe Ashgabat Atyrau Baghdad Baku Bangkok Barnaul Beirut Bishkek Brunei Chita
    Colombo Damascus Dhaka Dili Dubai Dushanbe Famagusta Gaza Hebron Ho_Chi_Minh Hong_Kong Hovd Irkutsk Jakarta
    Jayapura Jerusalem Kabul Kamchatka Karachi Kathmandu Khandyga Kolkata Krasnoyarsk Kuala_Lumpur Kuching Macau
    Magadan Makassar Manila Nicosia Novokuznetsk Novosibirsk Omsk Oral Pontianak Pyongyang Qatar Qostanay
    Qyzylorda Riyadh Sakhalin Samarkand Seoul Shanghai Singapore Srednekolymsk Taipei Tashkent Tbilisi Tehran
    Thimphu Tokyo Tomsk Ulaanbaatar Urumqi Ust-Nera Vladivostok Yakutsk Yangon Yekaterinburg Yerevan
  `,
  Atlantic: "Azores Bermuda Canary Cape_Verde Faroe Madeira Reykjavik South_Georgia Stanley",
  Australia: "Adelaide Brisbane Broken_Hill Darwin Eucla Hobart Lindeman Lord_Howe Melbourne Perth Sydney",
  Europe: `
    Amsterdam Andorra Astrakhan Athens Belgrade Berlin Brussels Bucharest Budapest Chisinau Copenhagen Dublin
    Gibraltar Helsinki Istanbul Kaliningrad Kirov Kyiv Lisbon London Luxembourg Madrid Malta Minsk Monaco Moscow
    Oslo Paris Prague Riga Rome Samara Saratov Simferopol Sofia Stockholm Tallinn Tirane Ulyanovsk Uzhgorod
    Vienna Vilnius Volgograd Warsaw Zaporozhye Zurich
  `,
  Indian: "Chagos Christmas Cocos Kerguelen Mahe Maldives Mauritius Reunion",
  Pacific: `
    Apia Auckland Bougainville Chatham Chuuk Easter Efate Fakaofo Fiji Funafuti Galapagos Gambier Guadalcanal
    Guam Honolulu Kanton Kiritimati Kosrae Kwajalein Majuro Marquesas Nauru Niue Norfolk Noumea Pago_Pago Palau
    Pitcairn Pohnpei Port_Moresby Rarotonga Tahiti Tarawa Tongatapu Wake Wallis
  `,
};

const identifiersOf = (regions: Record<string, string>) =>
  Object.entries(regions).flatMap(([region, places]) =>
    places
      .trim()
      .split(/\s+/)
      .map((place) => `${region}/${place}`),
  );

/** The time zones by their identifiers: first the aliases, then the others. */
export const timezones: readonly string[] = [...identifiersOf(aliases), ...identifiersOf(zones)];
